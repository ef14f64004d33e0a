namespace ServerCommon;

public static class ResultCodeExtensions
{
    public static bool IsSuccess(this ResultCode code) => code == ResultCode.Success;

    /// <summary>No answer came, or none that could be read: the request may have counted all the same.</summary>
    public static bool IsLost(this ResultCode code) => code is ResultCode.NetError or ResultCode.ClientError;

    public static int ToInt(this ResultCode code) => (int)code;
}
