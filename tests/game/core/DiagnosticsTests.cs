using Brevant;
using Brevant.Debugs;
using Quorix.Diagnostics;
using Tests.Engine;

namespace Tests.Game.Core;

[Collection("engine")]
public sealed class DiagnosticsTests : IDisposable
{
    readonly BareEngine engine = new();
    public void Dispose() => engine.Dispose();

    [Fact]
    public void LogFilesHoldEachLineAndOldLaunchesGo()
    {
        var folder = Directory.CreateDirectory(Path.Combine(engine.DataFolder, "DeviceLog"));
        for (var i = 0; i < 6; i++) folder.CreateSubdirectory($"2020_01_0{i + 1}_00_00_00");
        var log = new DeviceLogFileWriter();
        Assert.Equal(4, folder.GetDirectories().Length);

        log.Write(LogKind.Info, "too early", "");
        log.Begin();
        log.Write(LogKind.Info, "first", "where it came from");
        log.Write(LogKind.Error, "second", "at Somewhere");
        var lines = Read();
        Assert.Equal(3, lines.Length);
        Assert.EndsWith("] first", lines[0]);
        Assert.EndsWith("] second", lines[1]);
        Assert.Equal("at Somewhere", lines[2]);
        log.Write(LogKind.Info, "last", "");
        log.End();
        Assert.EndsWith("] last", Read()[^1]);

        string[] Read()
        {
            using var file = new FileStream(Assert.Single(Directory.GetFiles(log.GetDirectory)), FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
            return new StreamReader(file).ReadToEnd().Split(Environment.NewLine, StringSplitOptions.RemoveEmptyEntries);
        }
    }

    [Fact]
    public void TrafficIsWrittenOnceASecond()
    {
        APIDiagnosticsWriter.IsEnable = true;
        var traffic = new APIDiagnosticsWriter();
        var before = APIDiagnostics.GetSendAllBytes();
        APIDiagnostics.AddTotalSendBytes(500);
        for (var frame = 0; frame < 130; frame++)
        {
            engine.Step();
            traffic.Update();
        }
        APIDiagnosticsWriter.IsEnable = false;
        var rows = File.ReadAllLines(Assert.Single(Directory.GetFiles(Path.Combine(engine.DataFolder, "TraficProfile"))));
        Assert.Equal(",API Send Bytes(Total),API Send Bytes(/sec),API Recv Bytes(Total),API Recv Bytes(/sec),File Download Bytes(Total),File Download Bytes(/sec),", rows[0]);
        Assert.Equal([$"1,{before + 500},{before + 500}", $"2,{before + 500},0"], rows[1..].Select(row => string.Join(',', row.Split(',')[..3])));
        Assert.Equal(["asset-bundle-loader", "file-downloader", "network-manager"], PerfSnapshot.GetCategories.Order());
    }
}
