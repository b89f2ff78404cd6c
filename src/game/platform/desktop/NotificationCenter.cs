using System.Diagnostics;

namespace Brevant.DesktopPhone;

/// <summary>Shows notifications on the desktop while the game runs. Without a notification service the window asks for attention.</summary>
public static class NotificationCenter
{
    static readonly Dictionary<int, Timer> Scheduled = [];

    public static void RegisterChannel(string id, string name, string description, int importance) { }

    public static void Send(
        int id,
        string channel,
        string title,
        string text,
        int badge,
        int seconds,
        string smallIcon,
        string largeIcon
    )
    {
        lock (Scheduled)
        {
            Cancel(id);
            Scheduled[id] = new Timer(
                _ => Show(id, title, text),
                null,
                TimeSpan.FromSeconds(seconds),
                Timeout.InfiniteTimeSpan
            );
        }
    }

    public static void Cancel(int id)
    {
        lock (Scheduled)
            if (Scheduled.Remove(id, out var timer))
                timer.Dispose();
    }

    public static void CancelAllScheduled()
    {
        lock (Scheduled)
            foreach (var id in Scheduled.Keys.ToArray())
                Cancel(id);
    }

    /// <summary>Does nothing: a desktop removes its notifications itself.</summary>
    public static void CancelAllShown() { }

    static void Show(int id, string title, string text)
    {
        Cancel(id);
        Logger.Write($"note: {title}: {text}");
        if (Command(title, text) is not { } command)
        {
            Device.CallForAttention();
            return;
        }
        try
        {
            using var shown = Process.Start(command);
        }
        catch (System.ComponentModel.Win32Exception)
        {
            Logger.Write($"this desktop has no {command.FileName}");
            Device.CallForAttention();
        }
    }

    static ProcessStartInfo? Command(string title, string text) =>
        OperatingSystem.IsLinux() ? new ProcessStartInfo("notify-send", ["--app-name=Brevant", "--", title, text])
        : OperatingSystem.IsMacOS()
            ? new ProcessStartInfo(
                "osascript",
                [
                    "-e",
                    "on run note",
                    "-e",
                    "display notification (item 2 of note) with title (item 1 of note)",
                    "-e",
                    "end run",
                    title,
                    text,
                ]
            )
        : null;
}
