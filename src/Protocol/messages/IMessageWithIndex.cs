namespace ProtobufLibrary;

/// <summary>A sync record that carries the server's sequence number of the change.</summary>
public interface IMessageWithIndex
{
    long index { get; set; }
}
