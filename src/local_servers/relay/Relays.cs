using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Brevant.Net;
using Brevant.Vantu;
using Microsoft.AspNetCore.Routing;

namespace LocalServers.Relay;

/// <summary>
/// The relays that a room is carried by. A client connects to all of them, and goes on with one when another fails.
/// Their certificate stays in that file, so that a game that visits again knows them; without one it is made anew.
/// </summary>
public sealed class Relays(string? certificateFile = null) : ILocalServer
{
    const int Count = 2;

    /// <summary>Clients know the relays by their certificate, so it should outlast them.</summary>
    const int Years = 50;

    readonly Guests guests = new();
    readonly X509Certificate2 certificate = FindCertificate(certificateFile);
    int lastRevision;

    public IReadOnlyList<RelayServer> Servers { get; private set; } = [];

    /// <summary>The SHA-256 digest by which clients recognise the relays.</summary>
    public byte[] Fingerprint => certificate.GetCertHash(HashAlgorithmName.SHA256);

    public void Start(IEndpointRouteBuilder? routes = null) =>
        Servers = [.. Enumerable.Range(0, Count).Select(_ => NewServer())];

    /// <summary>Lets somebody into a live's room, as "owner", "user" or "visitor". The same name in the same role is the same participant, on all relays.</summary>
    public VantuAuthInfo[] Invite(int liveId, string name, string role)
    {
        var guest = guests.Invite(liveId, name, role);
        return [.. Servers.Select(server => server.Admit(guest))];
    }

    /// <summary>The id of a user in a live's room, whether he has been there or not.</summary>
    public string PeerOf(int liveId, string userId) => guests.Invite(liveId, userId, "user").SessionId;

    RelayServer NewServer()
    {
        var server = new RelayServer(guests, certificate);
        var rooms = new RoomService(() => Interlocked.Increment(ref lastRevision));
        server.Add(rooms, MultiPathSyncServiceBase.ServiceId);
        server.Add(
            new ObjectRelay(rooms),
            MultiPathVantuTransport.ReliableMessage,
            MultiPathVantuTransport.UnreliableMessage
        );
        return server;
    }

    public void Dispose()
    {
        foreach (var server in Servers)
            server.Dispose();
        certificate.Dispose();
    }

    static X509Certificate2 FindCertificate(string? file)
    {
        if (File.Exists(file) && Read(file) is { } kept)
        {
            if (kept.NotAfter > DateTime.Now.AddDays(1))
                return kept;
            kept.Dispose();
        }
        var made = NewCertificate();
        if (file is not null)
            Keep(made, file);
        return Import(made);
    }

    /// <summary>Null when the file is damaged.</summary>
    static X509Certificate2? Read(string file)
    {
        try
        {
            return Import(File.ReadAllBytes(file));
        }
        catch (CryptographicException)
        {
            return null;
        }
    }

    /// <summary>Writes the certificate so that only this user of the machine can read its key.</summary>
    static void Keep(byte[] certificate, string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        // Half a certificate would keep the servers from ever starting again.
        var fresh = file + ".new";
        using (var stream = new FileStream(fresh, options))
        {
            stream.Write(certificate);
            stream.Flush(flushToDisk: true);
        }
        File.Move(fresh, file, overwrite: true);
    }

    /// <summary>Some systems only serve with a key that was imported.</summary>
    static X509Certificate2 Import(byte[] certificate) => X509CertificateLoader.LoadPkcs12(certificate, null);

    static byte[] NewCertificate()
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var request = new CertificateRequest("CN=relay", key, HashAlgorithmName.SHA256);
        using var made = request.CreateSelfSigned(
            DateTimeOffset.UtcNow.AddDays(-1),
            DateTimeOffset.UtcNow.AddYears(Years)
        );
        return made.Export(X509ContentType.Pkcs12);
    }
}
