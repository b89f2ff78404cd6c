using Quorix.Net;

namespace Brevant;

/// Besides the system's own check of a server's certificates, one of them must be known to the game, if it was told any.
public class AppSslVerifyer : SslVerifyer;
