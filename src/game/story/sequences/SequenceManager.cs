using System.Collections;
using Brevant.Net;
using Brevant.Sequence;
using Quorix;
using Quorix.AssetBundles;
using Quorix.FutureEx;
using Quorix.SimpleEvent;
using Settings = Rendering.Settings;

namespace Brevant;

/// <summary>Plays the story's cut-scenes over whatever else is there, one at a time. Their screens have a stack of their own.</summary>
public class SequenceManager : Singleton<SequenceManager>
{
    public enum Event
    {
        Finish = 0,
    }

    const string OverridePath = "Settings/SequenceOverride",
        ReportKey = "Sequence",
        TimeLineEnd = "_TL";

    SequenceImpl? m_Player;
    Rendering.OverrideSettings m_OverrideSetting;
    IDispatcher? m_Dispatcher;

    public AppUIStacker UIStacker { get; private set; }

    protected override void Init()
    {
        UIStacker = new SceneObject("UIStacker", Object).Add<AppUIStacker>();
        m_OverrideSetting = BuiltIn.Load<Rendering.OverrideSettings>(OverridePath)!;
    }

    /// <summary>Hears when a cut-scene is over.</summary>
    public void SetDispatcher(IDispatcher? dispatcher) => m_Dispatcher = dispatcher;

    /// <summary>A later `Play` of the same path then begins sooner, above all once this is done.</summary>
    public IFuture<bool> Preload(string path) => (m_Player = GetPlayer(path)).Preload();

    /// <summary>Succeeds when the cut-scene is over and the previous scene is restored, also when it can't be shown.</summary>
    public IFuture<bool> Play(string path, SequenceEvents events) =>
        Future.StartCoroutine<bool>(this, future => PlayThrough(path, events, future));

    SequenceImpl GetPlayer(string path) =>
        m_Player?.Path == path ? m_Player
        : path.EndsWith(TimeLineEnd) ? new SequenceImpl_TimeLine(UIStacker, path)
        : new SequenceImpl_Sequence(UIStacker, path);

    IEnumerator PlayThrough(string path, SequenceEvents events, IFuture<bool> future)
    {
        var keptAwake = Screen.KeepsAwake;
        Screen.KeepsAwake = true;
        Settings.Push(m_OverrideSetting, isReferenceCurrent: true);
        AppCrashlytics.SetCustomKey(ReportKey, path);
        var (player, isSkipped) = (GetPlayer(path), false);
        m_Player = player;
        var showing = SafeCoroutine.Start(this, player.Play(events, () => isSkipped = true)).ToFuture();
        yield return showing.WaitForCompletion();
        // Who returns to the title aborts all loading, and the talk with it.
        if (AssetBundleLoaderException.IsIgnorable(showing.Error))
            yield break;
        if (showing.Error is not null)
            AppLog.Event.Error("{0} is left out: {1}", path, showing.Error);
        yield return player.End(events);
        m_Player = null;
        m_Dispatcher?.Dispatch(Event.Finish);
        var wantsReview = false;
        if (NetworkManager.I.IsAuthenticated)
            yield return Report(path, isSkipped, shows => wantsReview = shows);
        yield return BuiltIn.FreeUnused();
        Settings.Pop();
        Screen.KeepsAwake = keptAwake;
        AppCrashlytics.SetCustomKey(ReportKey, "");
        if (!wantsReview)
            future.Success(true);
        else
            AppNativeUtil.RequestStoreReview(false, _ =>
            {
                NetworkManager.I.Request(new InAppReviewStoreShowedStatusApi());
                future.Success(true);
            });
    }

    /// <summary>Reports the end to the server. The player doesn't have to wait for a retry when that fails.</summary>
    static IEnumerator Report(string path, bool isSkipped, Action<bool> onSuccess)
    {
        var api = new StoryEndApi { Param = { StoryId = path, IsSkip = isSkipped } };
        var isDone = false;
        api.OnSuccess += response => onSuccess(response.IsShowInAppReview);
        api.OnComplete += _ => isDone = true;
        NetworkManager.I.Request(api, isBlockUI: false);
        yield return WaitFor.Until(() => isDone);
    }
}
