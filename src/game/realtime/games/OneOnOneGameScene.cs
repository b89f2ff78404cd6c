using System.Collections;
using Brevant.Live.Service;
using Brevant.Realtime.OneOnOne;
using Quorix;
using Quorix.FutureEx;

namespace Brevant;

/// <summary>The scene of a viewer whom the performer has called to a duel. It goes back to the live with what came of it.</summary>
public abstract class OneOnOneGameScene<TParam, TController, TInfo> : RealtimeGameScene<TParam>
    where TParam : class, IRealtimeGameParam
    where TController : OneOnOneUIController
    where TInfo : class
{
    SceneObject? m_Setting;
    TController? m_UIController;
    TInfo? m_Info;

    protected abstract string SettingAssetPath { get; }
    protected abstract TController CreateController(SceneObject setting);
    protected abstract IFuture<bool> Initialize(TController controller, Transform setting);

    /// <summary>Tells the live what came of the duel, as the scene's own event.</summary>
    protected abstract void Complete(TInfo info);

    protected override IEnumerator OnPreConnect()
    {
        var loading = ResourcesUtility.LoadAsync<SceneObject>(SettingAssetPath);
        yield return loading.WaitForCompletion();
        m_Setting = loading.Value.Copy(Object);
        m_UIController ??= CreateController(m_Setting);
        yield return Initialize(m_UIController, m_Setting.Transform).WaitForCompletion();
        yield return null;
    }

    protected override IEnumerator OnPostConnect()
    {
        yield return JoinVoiceChat(Param!.CanTalk, changeSnapshot: true).WaitForCompletion();
    }

    protected override IEnumerator OnDispose()
    {
        yield return LeaveVoiceChat().WaitForCompletion();
        m_UIController?.Dispose();
        // The setting's camera would go on drawing over the room and the town.
        m_Setting?.Destroy();
    }

    protected override bool Escape() => m_UIController?.Escape() == true || base.Escape();

    protected override void OnLookOn() => DuelVisit.LiveId = 0;

    protected void Keep(TInfo info) => m_Info = info;

    protected override void SuccessComplete()
    {
        if (m_Info is null)
            Complete(null, null);
        else
            Complete(m_Info);
    }
}
