namespace Corvel;

/// <summary>Copies itself by encoding and decoding.</summary>
public class ProtoObject
{
    public object Clone() => ProtobufHelper.FromBytes(GetType(), ProtobufHelper.ToBytes(this));
}
