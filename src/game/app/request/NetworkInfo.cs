using System.Net;
using System.Net.Sockets;

namespace Brevant;

public static class NetworkInfo
{
    /// <summary>Returns all addresses of this machine, each with a comma behind it.</summary>
    public static string GetIP()
    {
        try
        {
            return string.Concat(Dns.GetHostAddresses(Dns.GetHostName()).Select(address => address + ","));
        }
        // The network doesn't know this machine's name.
        catch (SocketException)
        {
            return "";
        }
    }
}
