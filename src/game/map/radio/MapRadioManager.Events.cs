using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

// Pauses the radio or turns it down while something else is heard, and introduces it to the player.
public partial class MapRadioManager
{
    public enum ReceiveEvent
    {
        EndAppear = 0,
        ResumeBGM = 1,
        StartTutorial = 2,
    }

    public enum Event
    {
        OnClickRadio = 0,
        CloseRadioUI = 1,
    }

    const int RadioButton = 2400;

    /// <summary>How much of the effects' volume is left while the robot aims.</summary>
    float m_ShootingDownVolume = 0.3f;

    /// <summary>The number of scenes that keep the radio paused.</summary>
    int m_PauseCount;
    bool m_IsPlayingAnyTalkEvent,
        m_IsStoryShown,
        m_StartWaitTutorial;

    bool IsPaused => m_PauseCount > 0 || m_IsPlayingAnyTalkEvent;

    /// <summary>Pauses the radio while a story is told.</summary>
    void FollowStory()
    {
        var stories = m_Map.EpisodeManager;
        var isShown = stories.IsShowEvent || stories.IsShowAlbumEvent || m_Map.CommonEventManager.IsShowEvent;
        if (isShown == m_IsStoryShown)
            return;
        m_IsStoryShown = isShown;
        if (isShown)
            BeginPause();
        else
            EndPause();
    }

    [EventHandler(SequenceStart.Event.Start)]
    [EventHandler(MapEpisodeManager.Event.RunEpisodeAsset)]
    [EventHandler(MapQuestManager.Event.StartFirstEnterPrefectureSequence)]
    void BeginPause()
    {
        m_PauseCount++;
        StopVoice(FadeTimeSlow);
    }

    [EventHandler(SequenceStart.Event.End)]
    [EventHandler(MapEpisodeManager.Event.EndEpisodeAsset)]
    [EventHandler(MapQuestManager.Event.FinishFirstEnterPrefectureSequence)]
    void EndPause()
    {
        m_PauseCount = Math.Max(m_PauseCount - 1, 0);
        Resume(FadeTimeSlow);
    }

    [EventHandler(MapTalkEventManager.Event.PlayEvent)]
    void OnPlayTalkEvent()
    {
        m_IsPlayingAnyTalkEvent = true;
        StopVoice(FadeTimeSlow);
    }

    [EventHandler(MapTalkEventManager.Event.EndAllEvent)]
    void OnEndAllTalkEvent()
    {
        m_IsPlayingAnyTalkEvent = false;
        Resume(FadeTimeSlow);
    }

    static float EffectVolume => SoundManager.I.SeConfigVolume;

    [EventHandler(MapEnemy.Event.Focus)]
    void OnFocus()
    {
        if (IsOn)
            Mixer?.FadeSEVolumeOnly(EffectVolume, EffectVolume * m_ShootingDownVolume);
    }

    [EventHandler(MapState.BaseEvent.UnFocus)]
    void OnUnFocus()
    {
        if (IsOn)
            Mixer?.FadeSEVolumeOnly(EffectVolume * m_ShootingDownVolume, EffectVolume);
    }

    [EventHandler(ReceiveEvent.ResumeBGM)]
    void OnResumeBGM()
    {
        if (IsRelease && IsOn)
            PlayTune(FadeTimeFast);
    }

    [EventHandler(MapFishingManager.Event.HideOtherUI)]
    void OnHideOtherUI() => m_RadioUIController.ShowButton(false);

    [EventHandler(MapFishingManager.Event.ShowOtherUI)]
    void OnShowOtherUI() => m_RadioUIController.ShowButton(IsRelease);

    [EventHandler(ReceiveEvent.EndAppear)]
    void OnEndAppear()
    {
        m_EndAppear = true;
        // The tutorial about the radio may have shown the button already.
        if (IsRelease)
            m_RadioUIController.ShowButton(true);
    }

    [EventHandler(ReceiveEvent.StartTutorial)]
    void OnStartDefault()
    {
        if (m_StartWaitTutorial || !IsTutorialPlayTiming)
            return;
        m_StartWaitTutorial = true;
        Run(PlayTutorial());
    }

    /// <summary>The tutorial lets the player press the radio's button himself.</summary>
    [EventHandler(BgFocusButton.Event.Push)]
    void OnFocusPushEvent(int button)
    {
        if (button == RadioButton)
            m_RadioUIController.Open();
    }

    IEnumerator PlayTutorial()
    {
        yield return WaitFor.Until(() => m_Map.IsOnlyWalking);
        TutorialDividedFlagUp.Request(new TutorialDividedFlagUpParam { Flag = DividedTutorialFlag.PlayRadio });
        m_Dispatcher!.Dispatch(MapPlayerManager.ReceiveEvent.DisableMove);
        m_Dispatcher.Dispatch(UIMapMain.ReceiveEvent.Block, true);
        m_RadioUIController.ShowButton(true);
        m_Dispatcher.Dispatch(
            MapCommonEventManager.ReceiveEvent.PlayEvent,
            new MapCommonEventManager.EventParam(TutorialAssetPath, () =>
                m_Dispatcher.Dispatch(UIMapMain.ReceiveEvent.Block, false)
            )
        );
    }
}
