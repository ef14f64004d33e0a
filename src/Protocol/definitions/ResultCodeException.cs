using System;

namespace ServerCommon;

/// <summary>An error that ends a request with a result code.</summary>
public class ResultCodeException(ResultCode code, string message) : Exception(message)
{
    public ResultCode code { get; } = code;

    public ResultCodeException(ResultCode code) : this(code, "")
    {
    }

    public ResultCodeException(string message) : this(ResultCode.ServerError, message)
    {
    }
}
