namespace ServerCommon;

public static class ResultCodeExtensions
{
    public static bool IsSuccess(this ResultCode code) => code == ResultCode.Success;

    public static int ToInt(this ResultCode code) => (int)code;
}
