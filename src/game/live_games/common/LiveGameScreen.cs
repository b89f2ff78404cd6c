using System.Collections;
using Brevant.Net;
using Quorix.FutureEx;

namespace Brevant.Live.Service;

/// <summary>The base of the games that are played in rounds below the stage: a panel for each status of the game, its rules, its own effects, and how a round begins and ends.</summary>
public abstract class LiveGameScreen<T> : LiveGameStackableUI<T>, IUILiveDescription, IUILiveBackButton
    where T : LiveGameStackableUI.DefaultParam
{
    Box m_GameUIRoot;
    Button m_CloseButton;
    protected CountDownUI m_CountDown;

    /// <summary>The panel of each status, indexed by its number.</summary>
    SceneObject[] m_StatusUIs;

    public abstract LiveGameType GameType { get; }
    public abstract string LogoIcon { get; }
    public abstract MessageId.LiveData Description { get; }
    public virtual bool ShowRuleSprite => true;
    public Transform GameUIRoot => m_GameUIRoot;
    public Button CloseButton => m_CloseButton;

    /// <summary>Effects that only this game plays over the stage. The first announces the round.</summary>
    protected virtual string[] EffectNames => [];

    protected override void OnLoad() => ShowStatus(0);

    protected override IEnumerator OnOpenImpl(T? param)
    {
        foreach (var name in EffectNames)
            Dispatcher?.Dispatch(UILiveEffect.ReceivedEvent.Register, new UILiveEffect.RegisterParam(name));
        yield break;
    }

    protected override IEnumerator OnClose()
    {
        foreach (var name in EffectNames)
            Dispatcher?.Dispatch(UILiveEffect.ReceivedEvent.Unregister, name);
        yield return base.OnClose();
    }

    protected void ShowStatus(int status)
    {
        for (var i = 0; i < m_StatusUIs.Length; i++)
            m_StatusUIs[i].ActiveSelf = i == status;
    }

    /// <summary>Restores the game if it was minimised.</summary>
    protected void Unfold() => Dispatcher?.Dispatch(UILiveBackButton.ReceiveEvent.SetActive, false);

    protected static void ShowPractice(bool isTutorial) =>
        UIEffectPlayer.SetCommonUI(CommonEffect.Practice_Text, isTutorial);

    /// <summary>"Start" before the first round, and the number of each; practice has none.</summary>
    protected void PlayRound(int round, bool isTutorial, SoundId.SE start, Action begin)
    {
        void PlayNumber() =>
            UIEffectPlayer
                .Play(EffectNames[0], SoundId.SE.LiveGameCount, userParam: round)
                .ObserveSuccess(_ => Begin());
        void Begin()
        {
            if (this.Exists())
                begin();
        }

        if (isTutorial)
            UIEffectPlayer.PlayStart(true, start).ObserveSuccess(_ => Begin());
        else if (round == 1)
            UIEffectPlayer.PlayStart(false, start).ObserveSuccess(_ => PlayNumber());
        else
            PlayNumber();
    }

    protected void CountDown(float seconds, SoundId.SE end, Action onTimeUp) =>
        m_CountDown.PlayCountDown((int)seconds, () =>
        {
            UIEffectPlayer.PlayTimeup(end);
            onTimeUp();
        });
}
