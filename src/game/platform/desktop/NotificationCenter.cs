/*
 * Send keeps one timer per identifier, and when a timer fires, Show starts a program of the
 * operating system that displays the title and text. Scheduled holds the pending timers and is
 * touched only under its own lock, because timer callbacks run on pool threads beside the callers.
 * The timers live in this process, so whatever is still pending ends with it.
 */
using System.Diagnostics;

namespace Brevant.DesktopPhone;

/// <summary>Shows notifications on the desktop while the game runs. Without a notification service the window asks for attention.</summary>
public static class NotificationCenter
{
    /// <summary>Windows shows notifications for known programs alone, so this one speaks through its shell. The words come as variables: they may hold anything.</summary>
    const string Toast = """
        $manager = [Windows.UI.Notifications.ToastNotificationManager, Windows.UI.Notifications, ContentType = WindowsRuntime]
        $note = $manager::GetTemplateContent(5)
        $lines = $note.GetElementsByTagName('text')
        [void]$lines.Item(0).AppendChild($note.CreateTextNode($env:BREVANT_TITLE))
        [void]$lines.Item(1).AppendChild($note.CreateTextNode($env:BREVANT_TEXT))
        $toast = [Windows.UI.Notifications.ToastNotification]::new($note)
        $manager::CreateToastNotifier('{1AC14E77-02E7-4E5D-B744-2EB1AE5198B7}\WindowsPowerShell\v1.0\powershell.exe').Show($toast)
        """;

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
            // Overwriting the entry alone would leave the old timer running, and both
            // notifications would appear. Cancel takes the same lock again, which a thread that
            // already holds it may do.
            Cancel(id);
            // The infinite period makes the timer fire once. Even with zero seconds the callback
            // can't overtake the assignment: Show begins with Cancel, which waits for this lock.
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
        // An unknown identifier is ignored. Disposing a timer doesn't stop a callback that has
        // already begun.
        lock (Scheduled)
            if (Scheduled.Remove(id, out var timer))
                timer.Dispose();
    }

    public static void CancelAllScheduled()
    {
        // The keys are copied because Cancel removes entries while the loop runs.
        lock (Scheduled)
            foreach (var id in Scheduled.Keys.ToArray())
                Cancel(id);
    }

    /// <summary>Does nothing: a desktop removes its notifications itself.</summary>
    public static void CancelAllShown() { }

    static void Show(int id, string title, string text)
    {
        // Removes the entry of the timer that has just fired, so it doesn't stay in the dictionary
        // undisposed.
        Cancel(id);
        Logger.Write($"note: {title}: {text}");
        // Windows may have its notifications off.
        if (!OperatingSystem.IsLinux() && !OperatingSystem.IsMacOS())
            Device.CallForAttention();
        // On a system without a known command the log entry and the call for attention above are
        // the whole notification.
        if (Command(title, text) is not { } command)
            return;
        try
        {
            // Disposing releases only the handle; the started program runs on and nobody waits for
            // it.
            using var shown = Process.Start(command);
        }
        catch (System.ComponentModel.Win32Exception)
        {
            // Process.Start throws when the program can't be started, for example when notify-send
            // isn't installed.
            Logger.Write($"this desktop has no {command.FileName}");
            Device.CallForAttention();
        }
    }

    /// <summary>
    /// The arguments go as a list, so quotes and spaces in the words need no escaping. The "--"
    /// keeps notify-send from reading a title such as "-5 points" as an option, and osascript hands
    /// title and text to the script as items 1 and 2.
    /// </summary>
    static ProcessStartInfo? Command(string title, string text) =>
        OperatingSystem.IsLinux() ? new ProcessStartInfo("notify-send", ["--app-name=Brevant", "--", title, text])
        : OperatingSystem.IsWindows()
            ? new ProcessStartInfo("powershell", ["-NoProfile", "-Command", Toast])
            {
                CreateNoWindow = true,
                Environment = { ["BREVANT_TITLE"] = title, ["BREVANT_TEXT"] = text },
            }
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
