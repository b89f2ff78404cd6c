/*
 * Turns the command line into an unchanging record that the rest of the program asks for its
 * settings. Read starts from an empty record and goes through the arguments from left to right,
 * replacing the record with a copy for each option. An option given twice therefore keeps its last
 * value, except for touches, which add up. Small parsers check the values and throw a
 * FormatException that quotes what was wrong. Other members derive from the stored values: the
 * names under which accounts are saved, and how far the clock is moved.
 */
using System.Globalization;
using System.Numerics;
using Brevant;

namespace Desktop;

/// <summary>What stands behind `./play`.</summary>
sealed record StartOptions
{
    /// <summary>
    /// Read doesn't look at this text, so a new option needs a line here and a case there.
    /// </summary>
    public const string Help = """
        ./play                          opens the game's window
          --template UI/UIDialog        shows one template alone
          --story FILE                  plays a story's text over the title, and again when it is saved
          --data DIR                    where the game writes; a second game needs a folder of its own
          --server URL --pin HEX        plays on the servers of another game on this machine, which names both when it starts
          --friend アオイ                signs in as somebody of this name who knows the town already, not as a newcomer
          --dungeon 13                  shows the inside of a type of dungeon alone: arrows walk, fingers turn and zoom, 1 to 3 choose the hour, G shows it as a battle does
          --country 35.681,139.767      shows the country alone: arrows walk, 1 to 3 choose the hour
          --field FILE.kml              shows the ways of a file and the squares that no robot crosses, to be painted
          --look-around                 signs in as ひなた, who knows the town already and has a room; your own game stays as it is
          --new-user                    begins anew, with the opening; without --data it leaves nothing behind
          --part 14                     begins that part of ひなた's main story anew (`episodes.csv` has them); without --data it leaves nothing behind
          --days 1                      plays as if it were tomorrow (2: the day after)
          --time 19:59:20               plays as if it were that time; lives begin at each quarter of an hour
          --acts "quiz*2 ToyBox"        all lives show these acts, songs and games instead of their own (`lives.csv` has the names)
          --acts 25                     all lives are this one of `lives.csv`
          --tester                      gives the town a button with which testers report what went wrong (to `contacts.txt` of the servers)
          --size 1080x1920              how large the window opens, or the picture is
          --off-screen                  runs without a display; ends with 1 when an error was logged
          --frames N                    ends after so many frames
          --picture FILE.png            writes the last frame there
          --touch X,Y@FRAME             presses there, from the lower left, 0 to 1; may be repeated
          --hand                        plays by orders from standard input, such as "tap 270 900"; "help" lists them
        """;

    public string? Template { get; private init; }
    /// <summary>
    /// Paths of files and folders are made full while reading, against the working directory of
    /// that moment, so a later change of directory doesn't move them.
    /// </summary>
    public string? Story { get; private init; }

    /// <summary>The number of a type of dungeon.</summary>
    public int? Dungeon { get; private init; }
    public LatLng? Country { get; private init; }
    public string? Field { get; private init; }
    public string? DataFolder { get; private init; }
    /// <summary>
    /// Stored without slashes at its end. FormerAccount falls back on it when there is no Pin, so
    /// one of the two must be set before that is asked.
    /// </summary>
    public string? Server { get; private init; }

    /// <summary>The digest of the relays' certificate, when they aren't this game's own.</summary>
    public byte[]? Pin { get; private init; }

    /// <summary>The name of a second practised user.</summary>
    public string? Friend { get; private init; }
    /// <summary>
    /// Goes before Friend and LooksAround in Account: with it the account name is empty, whatever
    /// else was given.
    /// </summary>
    public bool NewUser { get; private init; }

    /// <summary>
    /// Also set by --part, so that a part of the story is begun by the practised user and not by
    /// the folder's usual player.
    /// </summary>
    public bool LooksAround { get; private init; }
    public bool IsTester { get; private init; }

    /// <summary>The part of the main story that begins anew.</summary>
    public int? Part { get; private init; }

    /// <summary>The name under which the data folder saves the account on its own servers; empty for its usual player.</summary>
    public string Account => NewUser ? "" : Friend ?? (LooksAround ? "ひなた" : "");

    /// <summary>The name under which the data folder saves the account on another game's servers, made from the name of their town.</summary>
    public string AccountIn(string town) => Friend is null ? town : $"{town} {Friend}";

    /// <summary>The name under which accounts on other servers were saved before towns had names. Towns without one still use it.</summary>
    public string FormerAccount => Pin is null ? Server! : Convert.ToHexString(Pin);

    /// <summary>
    /// 0 when the option wasn't given; Number lets nobody write 0 or less.
    /// </summary>
    public int Days { get; private init; }
    public TimeSpan? Time { get; private init; }
    /// <summary>
    /// Kept as it was typed: Read doesn't check the names or numbers in it.
    /// </summary>
    public string? Acts { get; private init; }
    public (int Width, int Height)? Size { get; private init; }
    public bool OffScreen { get; private init; }
    /// <summary>
    /// Null means no limit. Session counts from 1, so with 1 a single frame is run.
    /// </summary>
    public int? Frames { get; private init; }
    public string? Picture { get; private init; }
    public bool HasHand { get; private init; }
    public IReadOnlyList<(Vector2 Place, int Frame)> Touches { get; private init; } = [];

    /// <summary>An error names what isn't understood.</summary>
    public static StartOptions Read(string[] arguments)
    {
        var options = new StartOptions();
        for (var i = 0; i < arguments.Length; i++)
        {
            var name = arguments[i];
            // Moves the loop's own index on, so that the value isn't read as an option in the next
            // round. It takes whatever follows, and throws when nothing does. The name was stored
            // before, so the error still names the option.
            string Next() => ++i < arguments.Length ? arguments[i] : throw new FormatException($"{name} needs a value");
            // Only the chosen arm runs, so options without a value never call Next and leave the
            // following argument to the next round.
            options = name switch
            {
                "--template" => options with { Template = Next() },
                "--story" => options with { Story = Path.GetFullPath(Next()) },
                "--dungeon" => options with { Dungeon = Number(name, Next()) },
                "--country" => options with { Country = Place(Next()) },
                "--field" => options with { Field = Path.GetFullPath(Next()) },
                "--data" => options with { DataFolder = Path.GetFullPath(Next()) },
                "--server" => options with { Server = Next().TrimEnd('/') },
                "--pin" => options with { Pin = Digest(Next()) },
                "--friend" => options with { Friend = Next() },
                "--days" => options with { Days = Number(name, Next()) },
                "--time" => options with { Time = TimeOfDay(Next()) },
                "--acts" => options with { Acts = Next() },
                "--look-around" => options with { LooksAround = true },
                "--tester" => options with { IsTester = true },
                "--new-user" => options with { NewUser = true },
                "--part" => options with { Part = Number(name, Next()), LooksAround = true },
                "--size" => options with { Size = Pair(Next()) },
                "--off-screen" => options with { OffScreen = true },
                "--hand" => options with { HasHand = true },
                "--frames" => options with { Frames = Number(name, Next()) },
                "--picture" => options with { Picture = Path.GetFullPath(Next()) },
                "--touch" => options with { Touches = [.. options.Touches, Touch(Next())] },
                _ => throw new FormatException($"nothing is known about {name}"),
            };
        }
        return options;
    }

    /// <summary>How far the servers' clock is ahead. A time that has passed comes again tomorrow.</summary>
    public TimeSpan Ahead(DateTime now)
    {
        var later = TimeSpan.FromDays(Days);
        if (Time is not { } time)
            return later;
        // Negative when the time has already passed today. At 20:30:00 with 19:59:20 it is
        // -00:30:40, and a day more makes 23:29:20; with --days 1 the result is 1 day and
        // 23:29:20. A time that is exactly now gives zero and doesn't wait for tomorrow.
        var wait = time - now.TimeOfDay;
        return later + (wait < TimeSpan.Zero ? wait + TimeSpan.FromDays(1) : wait);
    }

    /// <summary>
    /// TimeOnly accepts just 00:00 up to the last moment before midnight. Ahead relies on this: a
    /// wait is never as low as minus one day, so adding a single day always makes it positive.
    /// </summary>
    static TimeSpan TimeOfDay(string text) =>
        TimeOnly.TryParse(text, CultureInfo.InvariantCulture, out var time)
            ? time.ToTimeSpan()
            : throw new FormatException($"--time {text} isn't a time of day, such as 19:59:20");

    /// <summary>
    /// Text that overflows an int is refused like text that is no number, since TryParse returns
    /// false for both.
    /// </summary>
    static int Number(string name, string text) =>
        int.TryParse(text, out var number) && number > 0
            ? number
            : throw new FormatException($"{name} {text} is no number above 0");

    /// <summary>
    /// Checked before the conversion, whose own error wouldn't name the option. 64 digits make 32
    /// bytes. Capital and small letters give the same bytes, and so the same name in FormerAccount.
    /// </summary>
    static byte[] Digest(string text) =>
        text.Length == 64 && text.All(char.IsAsciiHexDigit)
            ? Convert.FromHexString(text)
            : throw new FormatException($"--pin {text} isn't a digest of 64 hexadecimal digits");

    /// <summary>
    /// Exactly two parts around a small x: "1080x1920" gives 1080 and 1920, while "1080" and
    /// "1080x1920x2" fail at the list pattern.
    /// </summary>
    static (int, int) Pair(string text) =>
        text.Split('x') is [var width, var height]
        && int.TryParse(width, out var x)
        && int.TryParse(height, out var y)
        && x > 0
        && y > 0
            ? (x, y)
            : throw new FormatException($"--size {text} isn't WIDTHxHEIGHT, such as 1080x1920");

    /// <summary>
    /// Latitude comes first. The invariant culture keeps the point as the decimal sign on every
    /// machine; the comma is already used up as the separator.
    /// </summary>
    static LatLng Place(string text) =>
        text.Split(',') is [var latitude, var longitude]
        && double.TryParse(latitude, CultureInfo.InvariantCulture, out var north)
        && double.TryParse(longitude, CultureInfo.InvariantCulture, out var east)
            ? new LatLng(north, east)
            : throw new FormatException($"--country {text} isn't LATITUDE,LONGITUDE, such as 35.681,139.767");

    /// <summary>
    /// "0.5,0.8@120" splits into 0.5, 0.8 and 120, that is the middle of the width, four fifths of
    /// the way up, in frame 120. A share outside its range comes back as null, fails the pattern
    /// and ends in the same error as a missing part.
    /// </summary>
    static (Vector2, int) Touch(string text) =>
        text.Split(',', '@') is [var x, var y, var frame]
        && Share(x) is { } across
        && Share(y) is { } up
        && int.TryParse(frame, out var at)
            ? (new Vector2(across, up), at)
            : throw new FormatException($"--touch {text} isn't X,Y@FRAME, such as 0.5,0.8@120");

    /// <summary>
    /// Both edges count, so 0 and 1 are allowed and 1.2 gives null. NaN gives null too, as it fails
    /// both comparisons.
    /// </summary>
    static float? Share(string text) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out var share) && share is >= 0 and <= 1 ? share : null;
}
