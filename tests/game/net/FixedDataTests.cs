/*
 * Runs the fixed data loader against a local server and a bare engine, to see when it downloads
 * and when its cached file will do. The server answers with the current body, and Load announces
 * the hash of those same bytes, so a test changes the table on both sides by assigning body.
 */
using System.Security.Cryptography;
using Brevant.Net;
using Quorix.Net;
using Tests.Engine;

namespace Tests.Game.Net;

/// <summary>
/// Tests of one collection don't run in parallel, which matters here as the constructor sets the
/// static base address.
/// </summary>
[Collection("engine")]
public sealed class FixedDataTests : IDisposable
{
    readonly BareEngine engine = new();
    readonly ApiOptions options = new();
    readonly TestServer server;
    byte[] body;

    public FixedDataTests()
    {
        body = options.Serializer.Serialize(
            new FixedDataLoadResponse { FixedDataList = new() { StationCityIds = [4, 5] } }
        );
        // The lambda reads the field at each request, so a later body is served without a new
        // server.
        server = new TestServer { Answers = _ => new(200, body) };
        ServerSetting.FixedDataBaseUrl = server.Address.AbsoluteUri.TrimEnd('/');
    }

    public void Dispose()
    {
        engine.Dispose();
        server.Dispose();
    }

    [Fact]
    public void A_table_is_downloaded_once_and_then_read_from_its_encrypted_file()
    {
        Assert.Equal([4, 5], Load());
        Assert.Equal([4, 5], Load());
        Assert.Equal(
            "/api/fixed-data/load?fixedDataPlatformType=4&fixedDataVersion=3&requestFixedDataType=28",
            Assert.Single(server.Requests).Address
        );
        var file = Assert.Single(Directory.GetFiles(Path.Combine(engine.DataFolder, "cache", "FixedData")));
        Assert.Equal(-1, File.ReadAllBytes(file).AsSpan().IndexOf("stationCityIds"u8));

        // A hundred zero bytes are no valid table, so the loader must download again, hence the
        // second request.
        File.WriteAllBytes(file, new byte[100]);
        Assert.Equal([4, 5], Load());
        Assert.Equal(2, server.Requests.Count);

        body = options.Serializer.Serialize(
            new FixedDataLoadResponse { FixedDataList = new() { StationCityIds = [6] } }
        );
        // The version is still 3; only the changed hash tells the loader that its file is stale.
        Assert.Equal([6], Load());
    }

    [Fact]
    public void Empty_lists_never_clear_a_table()
    {
        var data = new FixedData();
        data.Apply(
            new FixedDataList { StationCityIds = [1], AllowedMasterHex5List = [new MasterHex { X = 2, Y = 3 }] }
        );
        data.Apply(new FixedDataList { StationCityIds = [] });
        Assert.Equal([1], data.StationCityIds);
        Assert.Contains((2, 3), data.AllowedHex!);
    }

    /// <summary>
    /// Creates a new loader per call, then steps the engine until the table has arrived.
    /// </summary>
    int[] Load()
    {
        using var loader = FixedDataLoader.Create(3, FixedDataPlatformType.Windows, options.Serializer);
        var table = loader.Load(
            new FixedDataSummary
            {
                Type = FixedDataType.StationCitSyId,
                Hash = Convert.ToHexStringLower(SHA256.HashData(body)),
            }
        );
        engine.StepUntil(() => table.Completed);
        Assert.Null(table.Error);
        return table.Value.FixedDataList.StationCityIds;
    }
}
