using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

// Turns the effects down for the radio while the robot aims, and introduces it to the player.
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

    /// <summary>How much of the effects' volume is left while the robot aims.</summary>
    float m_ShootingDownVolume = 0.3f;

    bool m_StartWaitTutorial;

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
    void OnFocusPushEvent(FocusButton button)
    {
        if (button == FocusButton.Radio)
            m_RadioUIController.Open();
    }

    IEnumerator PlayTutorial()
    {
        yield return WaitFor.Until(() => m_Map.IsOnlyWalking);
        TutorialDividedFlagUp.Request(new TutorialDividedFlagUpParam { Flag = DividedTutorialFlag.PlayRadio });
        m_Dispatcher!.Dispatch(MapPlayerManager.ReceiveEvent.DisableMove);
        m_RadioUIController.ShowButton(true);
        m_Dispatcher.Dispatch(
            MapCommonEventManager.ReceiveEvent.PlayEvent,
            new MapCommonEventManager.EventParam(TutorialAssetPath, isMoveBlock: true)
        );
    }
}
