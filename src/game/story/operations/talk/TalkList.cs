/*
 * Plays one recording while its texts change in turn. `Say` loads the voice and the telops, starts
 * the voice once and then walks through `TalkInfo`, where the `WaitTime` of an entry, not the
 * voice, sets the moment of the next. `Finish` serves both the normal end and `OnFinish`.
 */
using System.Collections;
using Quorix;
using Quorix.FutureEx;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

/// <summary>Several lines of one speaker, under one recording.</summary>
[EventScriptOperation("Talk/TalkList")]
public class TalkList : EventScriptOperation<EventContext>
{
    const float TransitionTime = 0.2f;

    [Serializable]
    public class Info
    {
        public string Message = "";
        public string LookChara = "";
        public string MotionName = "";
        public string FacialName = "";
        public string TextAnimationName = "";
        public string TelopPrefabName = "";
        public float WaitTime;
        public bool IsBig;
        public ConstantData.CameraFocusType CameraFocusType = ConstantData.CameraFocusType.None;

        /// <summary>
        /// Filled while `Say` loads; null makes `Show` use `Message`.
        /// </summary>
        [NonSerialized]
        public SceneObject? TelopPrefab;
    }

    public string Chara = "";
    public string VoicePrefabName = "";
    public Info[] TalkInfo = [];

    Speaker? m_Speaker;
    RunningTask? m_Running;
    IFuture<object?>? m_Future;

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        m_Future = future;
        m_Speaker = new Speaker(ctx.Mgr!, Chara);
        m_Running = ctx.Mgr!.RunFor(future, Say(m_Speaker));
    }

    IEnumerator Say(Speaker speaker)
    {
        var voice = TalkUtil.LoadVoice(VoicePrefabName);
        var lipClip = TalkUtil.LoadLipClipFromVoice(VoicePrefabName);
        var telops = Array.ConvertAll(TalkInfo, info =>
            TalkUtil.LoadTelop(info.TelopPrefabName).ObserveSuccess(telop => info.TelopPrefab = telop)
        );
        yield return Future.WaitForCompletion([voice, lipClip, .. telops]);
        speaker.Speak(voice.Value, lipClip.Value);
        // The screen is checked anew for each entry. Without one, the entry's motion, face and
        // wait are dropped too, and only the voice holds the operation.
        foreach (var info in TalkInfo)
            if (speaker.HasScreen)
            {
                speaker.Focus(info.CameraFocusType);
                speaker.Show(info.TelopPrefab, info.Message, info.TextAnimationName, info.IsBig);
                speaker.Move(info.MotionName, TransitionTime);
                speaker.SetFace(info.FacialName);
                speaker.LookAt(info.LookChara);
                yield return WaitFor.Seconds(info.WaitTime);
            }
        // With waits of 2, 3 and 1 seconds and a voice of 8, the last text comes at 5 and stays
        // until 8. A voice of 4 is over before the waits are, so the end comes at 6.
        yield return speaker.WaitForVoice();
        Finish();
    }

    public override void OnFinish() => Finish();

    /// <summary>
    /// Each `Show` restarts the speaker's clock, so this turns false again for a moment at a new
    /// text.
    /// </summary>
    public override bool IsSeen => m_Speaker?.IsSeen != false;

    void Finish()
    {
        m_Running?.Stop();
        m_Speaker?.Finish();
        m_Running = null;
        m_Speaker = null;
        m_Future?.Success(null);
    }
}
