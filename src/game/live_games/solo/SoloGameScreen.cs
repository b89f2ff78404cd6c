/*
 * Carries a solo game's screen from the prepared status through the countdown to the result. The
 * score board isn't a child of this screen: OnOpenImpl registers it with the live's effects under
 * ScoreAssetName, and a future hands it back. StartResult shows it, plays it and hides it once the
 * player has seen his score.
 */
using System.Collections;
using Quorix;
using Quorix.FutureEx;

namespace Brevant.Live.Service;

/// <summary>The base of the screens of games that everybody plays alone. The board of scores belongs to the live's effects.</summary>
public abstract class SoloGameScreen : LiveGameScreen<LiveGameStackableUI.DefaultParam>
{
    /// <summary>
    /// Null until the board has loaded; StartResult copes with that.
    /// </summary>
    GetPointByRangeUI? m_GetPointByRangeUI;

    /// <summary>Set in games in which single touches bring points.</summary>
    ScorePop? m_ScorePop;

    /// <summary>
    /// The key for Register, Show, Hide and Unregister, so it must stay the same while the screen
    /// is open.
    /// </summary>
    protected abstract string ScoreAssetName { get; }

    protected override IEnumerator OnOpenImpl(LiveGameStackableUI.DefaultParam? param)
    {
        yield return base.OnOpenImpl(param);
        var loading = new Future<SceneObject>();
        Dispatcher?.Dispatch(
            UILiveEffect.ReceivedEvent.Register,
            new UILiveEffect.RegisterParam(ScoreAssetName, loading)
        );
        loading.ObserveSuccess(board =>
            m_GetPointByRangeUI = board.GetInChildren<GetPointByRangeUI>(inactiveToo: true)
        );
    }

    protected override IEnumerator OnClose()
    {
        Dispatcher?.Dispatch(UILiveEffect.ReceivedEvent.Unregister, ScoreAssetName);
        yield return base.OnClose();
    }

    /// <summary>Counts three, two, one; then the game begins.</summary>
    protected void CountIn(bool isTutorial, SoundId.SE start, Action begin)
    {
        ShowStatus((int)SoloGameStatus.UserPlay);
        ShowPractice(isTutorial);
        Unfold();
        UIEffectPlayer
            .PlayCount(isTutorial, start, SoundId.SE.LiveCardNext)
            .ObserveSuccess(_ =>
            {
                // The screen may be closed during the countdown; then the game must not begin.
                if (this.Exists())
                    begin();
            });
    }

    /// <summary>
    /// A copy is played because ScorePop destroys its object at the end. Without a template nothing
    /// appears.
    /// </summary>
    protected void ShowPoints(Vector3 place, int points) => m_ScorePop?.Copy(GameUIRoot).Play(place, points);

    protected static void PlaySpeedUp()
    {
        SoundManager.I.PlaySe(SoundId.SE.LiveSpeedUp);
        UIEffectPlayer.Play(string.Format(CommonEffect.Assetpath, CommonEffect.SpeedUp), SoundId.SE.None);
    }

    /// <summary>
    /// An override must still call onSeen: it hides the board and lets SoloGameService resume
    /// notifications.
    /// </summary>
    protected virtual void PlayBoard(GetPointByRangeUI board, GetPointByRangeUI.AnimParam param, Action onSeen) =>
        board.PlayScrollAnimation(param, onSeen);

    public void StartPrepared() => ShowStatus((int)SoloGameStatus.Prepared);

    public void StartRankUp() => ShowStatus((int)SoloGameStatus.RankUp);

    /// <summary>Practice has no board.</summary>
    public virtual void StartResult(SoloResultParam? param)
    {
        Unfold();
        ShowStatus((int)(param is null ? SoloGameStatus.None : SoloGameStatus.Result));
        if (param is null || !m_GetPointByRangeUI.Exists())
        {
            // With scores but no board, the callback runs at once, so the service isn't left
            // waiting for an animation.
            param?.OnCompleteResultAnim();
            return;
        }
        Dispatcher?.Dispatch(
            UILiveEffect.ReceivedEvent.Show,
            new UILiveEffect.ShowParam(ScoreAssetName, SoundId.SE.None, null)
        );
        PlayBoard(m_GetPointByRangeUI, param.AnimationParam, () =>
        {
            param.OnCompleteResultAnim();
            Dispatcher?.Dispatch(UILiveEffect.ReceivedEvent.Hide, ScoreAssetName);
        });
    }
}
