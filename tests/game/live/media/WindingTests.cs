/*
 * Plays a recording of two songs and works the buttons of its bar, checking the displayed time,
 * the song titles and the light sticks. Wind and Press open the bar where needed, tap a button by
 * name and compare the time shown before and after. Song changes are recognised by title, and the
 * light sticks tell by colour and swing whether the audience has followed. The steps build on one
 * another, so their order matters.
 */
using System.Globalization;
using Brevant.Live.Service;
using Tests.Game.LiveGames;

namespace Tests.Game.Live.Media;

/// <summary>The bar of a recording: a tap on the stage opens it.</summary>
public sealed class WindingTests : PlayedTests
{
    [Fact]
    public void A_recording_is_wound_skipped_and_stopped()
    {
        Recording.Watch(player, "ToyBox HurryDance ToyBox");
        player.WaitFor(() => player.Sees("おもちゃばこ"), "the first song");
        player.WaitFor(() => Sticks is not null, "light sticks");
        AssertInBeat();
        Wind("m_NextSeek", 30);
        AssertInBeat();
        Wind("m_PrevSeek", -30);
        Press("m_NextSkip");
        player.WaitFor(() => player.Sees("急がばおどれ"), "the second song");
        player.WaitFor(() => Sticks is not null, "its colour");
        var second = Sticks;
        // The second song has only just begun, so 30 seconds back lie in the first one.
        Wind("m_PrevSeek", -30);
        player.WaitFor(() => !player.Sees("急がばおどれ"), "the first song again");
        // The title vanishes before the colour has to change, so this waits for another colour
        // than the second song's. The wait also ends if playback runs into the second song again,
        // and the next line then fails the test.
        player.WaitFor(() => Sticks is { } first && first != second || player.Sees("急がばおどれ"), "its colour");
        Assert.False(player.Sees("急がばおどれ"));
        Press("m_PrevSkip");
        player.WaitFor(() => player.Sees("おもちゃばこ"), "the first song again");
        Press("m_Pause");
        var stopped = Time();
        // The time is shown in whole seconds, so a clock that still ran would be noticed only
        // after enough steps to change the text.
        player.Step(180);
        Assert.Equal(stopped, Time());
        Press("m_Play");
        player.WaitFor(() => Time() > stopped, "the way on");
        player.AssertNoErrors();
    }

    /// <summary>
    /// From 00:40, a wind of 30 has the goal 70 and is met from 66 to 74, as playback goes on
    /// meanwhile. Time passed and time left must still add up to the same length; both are cut to
    /// whole seconds, hence the tolerance of 1.5.
    /// </summary>
    void Wind(string button, int seconds)
    {
        var goal = Press(button) + seconds;
        var length = Time() + Time("m_RemainTime");
        player.WaitFor(() => Math.Abs(Time() - goal) < 5, $"{seconds} seconds");
        Assert.Equal(length, Time() + Time("m_RemainTime"), 1.5);
    }

    /// <summary>Presses a button of the bar, and returns the time before that.</summary>
    double Press(string button)
    {
        if (!IsOpen)
            player.Touch(new Vector2(.5f, .5f));
        player.WaitFor(() => IsOpen, "the bar");
        player.Step(30);
        // Read before the tap, because the tap itself moves the time and Wind reckons its goal
        // from here.
        var before = Time();
        player.TapNamed(button);
        return before;
    }

    /// <summary>The colour of the light sticks; none while each has its own.</summary>
    static Color? Sticks =>
        SceneObject.FindAny<LiveAudience>()?.Object.GetInChildren<Renderer>()?.OwnMaterial is { } material
        && material.Keyword("_GLOBAL_COLOR")
            ? material.Values.GetColor("_GlobalColor")
            : null;

    /// <summary>The light sticks swing once a beat, from the song's beginning on.</summary>
    static void AssertInBeat()
    {
        var sticks = SceneObject.FindAny<LiveAudience>()!.Object.GetInChildren<Renderer>()!.OwnMaterial.Values;
        var (song, tempo) = (SceneObject.FindAny<SingService>()!, sticks.GetFloat("_AnimationSpeed"));
        // Both counts are in beats, the tempo being beats per second. Only their distance to a
        // whole number matters: 12.95 swings and 10.02 beats differ by 2.93, the remainder is
        // -.07, and that passes.
        var swings = (Clock.Time - sticks.GetFloat("_AnimationBegin")) * tempo + sticks.GetFloat("_AnimationOffset");
        var beats = (song.Timeline.Tick - song.Info.Tick) / 1000f * tempo;
        Assert.InRange(MathF.Abs(MathF.IEEERemainder(swings - beats, 1)), 0, .1f);
    }

    static bool IsOpen => SceneObject.FindByName("m_OpenPart") is { Active: true };

    /// <summary>
    /// Reads a text such as "01:15" as 75. The format has no hours, so a text of any other form
    /// throws.
    /// </summary>
    static double Time(string part = "m_CurrentTime") =>
        TimeSpan
            .ParseExact(SceneObject.FindByName(part)!.Get<Text>()!.Value, @"mm\:ss", CultureInfo.InvariantCulture)
            .TotalSeconds;
}
