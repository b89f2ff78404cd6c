/*
 * Checks the sound manager in a running game: music and the return to earlier pieces, effects that
 * load while the game goes on, the radio's voice volume, and effects that follow the clock of a
 * recorded live. The tests with a player ask for sounds and step frames until a load or fade has
 * come far enough; the decibel table needs no game. Two small components help: Asking plays a
 * button sound from its own update, and RecordedLive passes on time events through its Observer.
 */
using Brevant;
using Brevant.Audio;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;
using SE = SoundId.SE;

namespace Tests.Game.App.Audio;

[Collection("engine")]
public class SoundManagerTests
{
    [Fact]
    public void The_title_has_its_music_and_buttons_sound_in_the_frame_of_the_touch()
    {
        using var player = new Player(isNew: true);
        player.WaitFor(() => player.Sees("はじめる"), "the title");
        player.WaitFor(SoundManager.I.IsBgmPlaying, "music");
        Assert.Equal(SoundId.BGM.Title, SoundManager.I.GetBgmId());

        var asking = new SceneObject("asks in its own update").Add<Asking>();
        // One frame has to be enough for the sound to be asked for, loaded and heard, hence the
        // checks without any waiting.
        player.Step();
        var sound = asking.Sound!;
        Assert.True(sound.IsLoadedAndPlaying);
        Assert.True(sound.PlayTime > 0);
        Assert.InRange(sound.Length, 0.01f, 3);
        player.WaitFor(() => !sound.IsValid(), "the sound's end");

        var radio = SoundManager.I.RadioSoundController!;
        var before = radio.GetVoiceOnlyVolume();
        radio.MuteVoiceOnlyVolume();
        // Muted twice on purpose: the second call must not remember -80 as the volume to go back
        // to.
        radio.MuteVoiceOnlyVolume();
        Assert.Equal(-80, radio.GetVoiceOnlyVolume());
        radio.BackVoiceOnlyVolume();
        Assert.Equal(before, radio.GetVoiceOnlyVolume());

        // Whoever leaves with the radio on hears voices again.
        radio.MuteVoiceOnlyVolume();
        AppGameScene.ReturnTitle();
        // The old title has to vanish first, or the next wait would be met at once by the text
        // that is still there.
        player.WaitFor(() => !player.Sees("はじめる"), "the reboot");
        player.WaitFor(() => player.Sees("はじめる"), "the title again");
        Assert.Equal(before, SoundManager.I.RadioSoundController!.GetVoiceOnlyVolume());
        player.AssertNoErrors();
    }

    [Fact]
    public void A_sound_that_is_stopped_while_it_loads_never_plays()
    {
        using var player = new Player();
        player.EnterRoom();

        var stopped = SoundManager.I.PlaySe(SE.LiveStart);
        // The same sound is asked for twice, so once this one plays, the load is over and the
        // stopped one has had its chance to start.
        var kept = SoundManager.I.PlaySe(SE.LiveStart);
        Assert.True(stopped.IsValid());
        stopped.Stop();
        player.WaitFor(() => kept.IsLoadedAndPlaying, "the other one");
        Assert.False(stopped.IsValid());
        // No sound at all still gives a context, one that isn't valid, so callers needn't check
        // for null.
        Assert.False(SoundManager.I.PlaySe(SE.None).IsValid());
    }

    [Fact]
    public void Music_comes_back_after_the_pieces_that_came_on_top()
    {
        using var player = new Player();
        player.EnterRoom();
        var sounds = SoundManager.I;

        sounds.PlayBgm(SoundId.BGM.Title, fadeTime: 0);
        sounds.PlayBgm(SoundId.BGM.Home, fadeTime: 0.5f);
        Assert.Equal(SoundId.BGM.Home, sounds.GetBgmId());
        // 60 frames are about a second, longer than the fade of half a second.
        player.Step(60);
        // Goes one piece back. Title is still loaded, so it must play without a single step in
        // between.
        sounds.BackBgm(1, 0);
        Assert.Equal(SoundId.BGM.Title, sounds.GetBgmId());
        Assert.True(sounds.IsBgmPlaying());

        // A change of scenes unloads music that isn't playing.
        sounds.PlayBgm(SoundId.BGM.Home, fadeTime: 0);
        sounds.Unload();
        sounds.BackBgm(1, 0);
        // Unload has dropped the silent Title, so this time it has to load again and is waited
        // for.
        player.WaitFor(() => sounds.IsBgmPlaying(), "the music of before");
        Assert.Equal(SoundId.BGM.Title, sounds.GetBgmId());

        // The previous music is asked for while the last one still fades.
        sounds.PlayBgm(SoundId.BGM.Home, fadeTime: 0);
        player.Step();
        sounds.StopBgm(0.5f);
        sounds.PlayBgm(SoundId.BGM.Title, fadeTime: 0);
        // Long enough for the fade of the stopped music to end, which must not silence the music
        // that was asked for meanwhile.
        player.Step(60);
        Assert.True(sounds.IsBgmPlaying());

        var isOver = false;
        sounds.RegisterOnFinishBGM(() => isOver = true);
        player.Step();
        Assert.False(isOver);
        // Without a fade the music ends at once, and the listener has to hear of it by the next
        // frame.
        sounds.StopBgm(0);
        player.Step();
        Assert.True(isOver);
    }

    [Fact]
    public void Music_that_loads_late_stays_away_when_other_music_was_wished_for()
    {
        using var player = new Player();
        player.EnterRoom();

        SoundManager.I.PlayBgm(SoundId.BGM.MapDungeon, fadeTime: 0);
        SoundManager.I.PlayBgm(SoundId.BGM.Title, fadeTime: 0);
        // Data for the first music means that its load is over. The step after it gives the late
        // music a frame in which it could wrongly take over.
        player.WaitFor(() => SoundManager.I.GetBgmData(SoundId.BGM.MapDungeon) is not null, "the first music");
        player.Step();
        Assert.Equal(SoundId.BGM.Title, SoundManager.I.GetBgmId());
    }

    [Fact]
    public void Effects_pause_jump_and_end_with_a_recorded_live()
    {
        using var player = new Player();
        player.EnterRoom();
        var live = new SceneObject("live").Add<RecordedLive>();
        // The night sound is expected to follow the live's clock, the looped button sound to
        // ignore it.
        var (effect, button) = (
            SoundManager.I.PlaySe(SE.MapEnvironmentNight),
            SoundManager.I.PlaySe(SE.JemCountLoop, loop: true)
        );
        player.WaitFor(() => effect.PlayTime > 0.2f, "the effect");
        live.Observer.OnPostTimeUpdate(60000);

        var before = effect.PlayTime;
        live.Observer.OnPause();
        player.Step(30);
        Assert.Equal(before, effect.PlayTime);
        live.Observer.OnForceSync(62000);
        live.Observer.OnResume();
        // The clock went from 60000 to 62000 and the effect moves on by 2: the live counts
        // milliseconds, the effect seconds.
        Assert.Equal(before + 2, effect.PlayTime, 3);
        player.Step(30);
        // 30 frames are about half a second, so around before + 2.5 is expected.
        Assert.InRange(effect.PlayTime, before + 2.4f, before + 2.6f);

        // The jump goes far beyond the effect's length, so it has to end instead of playing on
        // from some other place.
        live.Observer.OnForceSync(600000);
        Assert.False(effect.IsValid());
        Assert.True(button.IsLoadedAndPlaying);
    }

    /// <summary>
    /// Silence is -80 and full volume 0 in both modes. In steps, 0.5 gives -12, and 2 goes above
    /// full volume with 6.
    /// </summary>
    [Theory]
    [InlineData(0, true, -80)]
    [InlineData(0.5f, true, -12)]
    [InlineData(1, true, 0)]
    [InlineData(2, true, 6)]
    [InlineData(0, false, -80)]
    [InlineData(1, false, 0)]
    public void Volumes_become_decibels(float volume, bool inSteps, float decibels) =>
        Assert.Equal(decibels, AudioUtility.VolumeToDecibel(volume, inSteps));

    sealed class Asking : Component
    {
        public ISoundPlayContext? Sound { get; private set; }

        /// <summary>
        /// Asks on the first frame and then keeps that context, so the sound isn't started again on
        /// later frames.
        /// </summary>
        protected override void OnFrame() => Sound ??= SoundManager.I.PlaySe(SE.ButtonOk);
    }

    sealed class RecordedLive : PellomaCommBase
    {
        public override bool IsRealtimeLive => false;
    }
}
