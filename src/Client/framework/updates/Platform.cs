using System.Net;
using System.Net.Sockets;
using Engine;

namespace Corvel;

/// <summary>Facts of the device as the services know them.</summary>
public static class Platform
{
    /// <summary>The services know this one word, whatever the machine.</summary>
    public static string getDeviceType() => "android";
    public static string getPackageName() => Device.Facts.PackageId;
    public static string getResFolder0() => $"/sdcard/{getPackageName()}/res";
    public static string getResFolder1() => $"/data/data/{getPackageName()}/res";

    /// <summary>The second address of this machine; empty when it has fewer.</summary>
    public static string getIP()
    {
        try
        {
            return Dns.GetHostAddresses(Dns.GetHostName()) is [_, var second, ..] ? second.ToString() : "";
        }
        catch (SocketException)
        {
            return "";
        }
    }
}
