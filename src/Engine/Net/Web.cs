using System;
using System.Collections.Generic;

namespace Engine;

public sealed class WebCall : Pending, IDisposable
{
    /// <summary>No connection, a timeout, an error status; null while all is well.</summary>
    public string? Error => throw new NotImplementedException();
    public byte[] Bytes => throw new NotImplementedException();
    public long Received => throw new NotImplementedException();
    public long Length => throw new NotImplementedException();

    public void Dispose() => throw new NotImplementedException();
}

/// <summary>Calls over http, done in phase 2 of a later frame. Limits in seconds; 0: only a stall fails.</summary>
public static class Web
{
    public static WebCall Post(string address, IEnumerable<KeyValuePair<string, string>> form, float limit = 5) => throw new NotImplementedException();
    public static WebCall Get(string address, float limit = 0) => throw new NotImplementedException();
    /// <summary>Asks only how long the answer would be.</summary>
    public static WebCall Length(string address, float limit = 5) => throw new NotImplementedException();

    internal static int OpenCalls => 0;

    internal static void Reset() { }
}
