using System.Collections;
using Quorix;
using Quorix.FutureEx;

namespace Brevant.Live.Service;

/// The base of the screens of games that everybody plays alone. The board of scores belongs to the live's effects.
public abstract class SoloGameScreen<T> : LiveGameScreen<T>
    where T : LiveGameStackableUI.DefaultParam
{
    const int ResultStatus = 3;

    GetPointByRangeUI? m_GetPointByRangeUI;

    protected abstract string ScoreAssetName { get; }

    protected override IEnumerator OnOpenImpl(T? param)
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

    /// Three, two, one: then the game begins.
    protected void CountIn(bool isTutorial, SoundId.SE start, Action begin)
    {
        ShowPractice(isTutorial);
        Unfold();
        UIEffectPlayer
            .PlayCount(isTutorial, start, SoundId.SE.LiveCardNext)
            .ObserveSuccess(_ =>
            {
                if (this.Exists())
                    begin();
            });
    }

    protected void ShowBoard(SoloResultParam? param)
    {
        Unfold();
        ShowStatus(param == null ? 0 : ResultStatus);
        if (param == null || !m_GetPointByRangeUI.Exists())
        {
            param?.OnCompleteResultAnim();
            return;
        }
        Dispatcher?.Dispatch(
            UILiveEffect.ReceivedEvent.Show,
            new UILiveEffect.ShowParam(ScoreAssetName, SoundId.SE.None, null)
        );
        m_GetPointByRangeUI.PlayScrollAnimation(param.AnimationParam, () =>
        {
            param.OnCompleteResultAnim();
            Dispatcher?.Dispatch(UILiveEffect.ReceivedEvent.Hide, ScoreAssetName);
        });
    }
}
