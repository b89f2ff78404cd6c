/*
 * Tests the tools that watch the game: log files, traffic tables, the debug windows' layout and
 * the Gui scopes. Each test gets its own BareEngine, whose data folder takes the files and whose
 * steps move time on. Some settings are static, so a test that switches one on has to switch it
 * off again.
 */
using Brevant;
using Brevant.Debugs;
using Quorix;
using Quorix.Debugs;
using Quorix.Diagnostics;
using Tests.Engine;

namespace Tests.Game.Core;

[Collection("engine")]
public sealed class DiagnosticsTests : IDisposable
{
    readonly BareEngine engine = new();

    public void Dispose() => engine.Dispose();

    [Fact]
    public void Log_files_hold_each_line_and_old_launches_go()
    {
        var folder = Directory.CreateDirectory(Path.Combine(engine.DataFolder, "DeviceLog"));
        // Six folders named like launches, 2020_01_01 to 2020_01_06, of which creating the writer
        // must leave four.
        for (var i = 0; i < 6; i++)
            folder.CreateSubdirectory($"2020_01_0{i + 1}_00_00_00");
        var log = new DeviceLogFileWriter();
        Assert.Equal(4, folder.GetDirectories().Length);

        // Before Begin nothing is kept, so this line must be missing from the file.
        log.Write(LogKind.Info, "too early", "");
        log.Begin();
        log.Write(LogKind.Info, "first", "where it came from");
        log.Write(LogKind.Error, "second", "at Somewhere");
        var lines = Read();
        // Two messages make three lines, since the trace is written for the error and not for the
        // plain information.
        Assert.Equal(3, lines.Length);
        Assert.EndsWith("] first", lines[0]);
        Assert.EndsWith("] second", lines[1]);
        Assert.Equal("at Somewhere", lines[2]);
        log.Write(LogKind.Info, "last", "");
        log.End();
        Assert.EndsWith("] last", Read()[^1]);

        // The writer still has the file open, so the reader must allow others to write, or opening
        // could fail. Reading before End also shows that lines don't wait for the file to be
        // closed.
        string[] Read()
        {
            using var file = new FileStream(
                Assert.Single(Directory.GetFiles(log.GetDirectory)),
                FileMode.Open,
                FileAccess.Read,
                FileShare.ReadWrite
            );
            return new StreamReader(file).ReadToEnd().Split(Environment.NewLine, StringSplitOptions.RemoveEmptyEntries);
        }
    }

    [Fact]
    public void Traffic_is_written_once_a_second()
    {
        APIDiagnosticsWriter.IsEnable = true;
        var traffic = new APIDiagnosticsWriter();
        // The total is static and may already hold bytes from other tests, so the rows are
        // compared relative to it.
        var before = APIDiagnostics.GetSendAllBytes();
        APIDiagnostics.AddTotalSendBytes(500);
        // 130 frames fill two seconds and leave a third unfinished, so two rows are expected under
        // the heading.
        for (var frame = 0; frame < 130; frame++)
        {
            engine.Step();
            traffic.Update();
        }
        APIDiagnosticsWriter.IsEnable = false;
        var rows = File.ReadAllLines(
            Assert.Single(Directory.GetFiles(Path.Combine(engine.DataFolder, "TraficProfile")))
        );
        Assert.Equal(
            ",API Send Bytes(Total),API Send Bytes(/sec),API Recv Bytes(Total),API Recv Bytes(/sec),File Download Bytes(Total),File Download Bytes(/sec),",
            rows[0]
        );
        // The first row counts everything so far as its second's traffic. In the second row the
        // total stays and the rate falls to 0.
        Assert.Equal(
            [$"1,{before + 500},{before + 500}", $"2,{before + 500},0"],
            rows[1..].Select(row => string.Join(',', row.Split(',')[..3]))
        );
        Assert.Equal(["asset-bundle-loader", "file-downloader", "network-manager"], PerfSnapshot.GetCategories.Order());
    }

    [Fact]
    public void Tools_fit_the_screen()
    {
        var (width, height) = (Screen.Width, Screen.Height);
        var style = new DebugStyle { FixedAspectRatio = true, AspectRatio = new(1, 1) };
        var skin = style.GetSkin();
        // A ratio of 1 to 1 gives a square as wide as the screen, centred in its height: on 400 by
        // 800 it starts at 200.
        Assert.Equal(new Rect(0, (height - width) / 2, width, width), style.GetScreenRect());
        // The font grows with the width and is cut to a whole number: 13 at a width of 854, 6 at
        // 427.
        Assert.Equal((int)(13 * width / 854), skin.Button.FontSize);

        style.ShowOpenButton = false;
        // The open button has no part in the skin, so the skin is kept. The changes below do
        // affect it and must bring a new one.
        Assert.Same(skin, style.GetSkin());
        style.FixedAspectRatio = false;
        style.BaseScreenHeight = height;
        style.VerticalPadding = new(100, 20);
        Assert.NotSame(skin, style.GetSkin());
        // The padding takes 100 above and 20 below, together 120 of the height.
        Assert.Equal(new Rect(0, 100, width, height - 120), style.GetScreenRect());
    }

    [Fact]
    public void Scopes_put_back_what_they_change()
    {
        var changes = 0;
        // Set beforehand to show that the scope hides an earlier change inside and puts it back at
        // the end.
        Gui.Changed = true;
        using (new GUIColorScope(Color.Black))
        using (var changed = new GUIChangedScope(() => changes++))
        using (new GUIDisabledScope())
        using (new GUIDisabledScope(false))
        {
            // The inner scope with false doesn't enable what the outer one has disabled.
            Assert.Equal((Color.Black, false, false), (Gui.Color, Gui.Enabled, changed.IsChanged));
            Gui.Changed = true;
        }
        // The one change made inside has called the action once.
        Assert.Equal((Color.White, true, true, 1), (Gui.Color, Gui.Enabled, Gui.Changed, changes));
    }
}
