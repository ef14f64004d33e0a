namespace Corvel;

public interface IByteReader
{
    bool ReadBool();
    byte ReadInt8();
    short ReadInt16();
    int ReadInt32();
    long ReadInt64();
    float ReadFloat32();
    double ReadFloat64();
    string ReadString();
    int GetReadOffset();
    int GetDataSize();

    /// <summary>A length of 0 takes all that is left.</summary>
    void ReadBytes(byte[] target, int offset, int length);
}
