using Microsoft.AspNetCore.Routing;

namespace LocalServers;

/// <summary>One server of the host. A new one joins the list in `ServerHost.Start`.</summary>
public interface ILocalServer : IDisposable
{
    /// <summary>Adds its addresses to the host's HTTP server, and opens what sockets it has beside that. No request comes before all servers have started.</summary>
    void Start(IEndpointRouteBuilder routes);
}
