using System;
using System.Collections.Generic;
using Corvel;
using ServerCommon;

/// <summary>Reads answers, and brings every failure to its caller or to the player, once.</summary>
public static partial class GameService
{
    /// <summary>True: the caller has dealt with the refusal, and the player is told nothing. Not asked for lost connections.</summary>
    public delegate bool LocalFailCallBack(ResultCode code, string msg);
    public delegate void GlobalFailCallBack(string msg);

    static readonly Dictionary<ResultCode, GlobalFailCallBack> _global_handler_dic = [];

    /// <summary>Takes this refusal wherever it comes up and no caller deals with it. One for each code.</summary>
    public static void RegistGlobalResultCodeHandler(ResultCode code, GlobalFailCallBack fail_callback) => _global_handler_dic.Add(code, fail_callback);

    /// <summary>What a failure says when no callback takes it. A refusal brings a text key, a lost connection its words.</summary>
    public static void Toast(ResultCode code, string message)
    {
        SoundManager.Instance.PlaySound("error.opus", false, 1, 0);
        Prompt.AutoAlert(code.IsLost() && message.Length > 0 ? message : Lang.Get(message.Length > 0 ? message : code.ToString()));
    }

    static void _OnNetSuccess(byte[] bytes, Action? success_callback, LocalFailCallBack? local_fail_callback) =>
        _OnNetSuccess(bytes, _ => true, _ => success_callback?.Invoke(), local_fail_callback);

    static void _OnNetSuccess<T>(byte[] bytes, Action<T>? success_callback, LocalFailCallBack? local_fail_callback) =>
        _OnNetSuccess(bytes, x => x.Read<T>(), success_callback, local_fail_callback);

    static void _OnNetSuccess<T>(byte[] bytes, Func<CodedInputStream, T> read, Action<T>? success_callback, LocalFailCallBack? local_fail_callback)
    {
        ResultCode code;
        var message = "";
        T value = default!;
        try
        {
            var stream = new CodedInputStream(bytes);
            code = (ResultCode)stream.Read<uint>();
            if (code.IsSuccess()) value = read(stream);
            else message = stream.ReadString();
        }
        catch (Exception e)
        {
            _HandleException(e, local_fail_callback);
            return;
        }
        if (code.IsSuccess()) success_callback?.Invoke(value);
        else _HandleResultCodeFail(code, message, local_fail_callback);
    }

    static void _HandleResultCodeFail(ResultCode result_code, string message, LocalFailCallBack? local_fail_callback)
    {
        if (local_fail_callback?.Invoke(result_code, message) == true) return;
        if (_global_handler_dic.TryGetValue(result_code, out var handler)) handler(message);
        else Toast(result_code, message);
    }

    static void _OnNetFail(string error_message, LocalFailCallBack? callback) => Fail(ResultCode.NetError, error_message, callback);

    static void _HandleException(Exception e, LocalFailCallBack? local_fail_callback) => Fail(ResultCode.ClientError, e.Message, local_fail_callback);

    /// <summary>Who has a failure callback tells the player in its own way.</summary>
    static void Fail(ResultCode code, string message, LocalFailCallBack? callback)
    {
        if (callback is null) Prompt.AutoAlert(message);
        else callback(code, message);
    }
}
