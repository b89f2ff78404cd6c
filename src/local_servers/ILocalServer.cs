using Microsoft.AspNetCore.Routing;

namespace LocalServers;

/// One server of the host. A new one joins the list in `ServerHost.Start`.
public interface ILocalServer : IDisposable
{
    /// Adds its addresses to the host's HTTP server, and opens what sockets it has beside that. No request comes before all servers have started.
    void Start(IEndpointRouteBuilder routes);
}
