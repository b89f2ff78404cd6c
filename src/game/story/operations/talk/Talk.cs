/*
 * Plays one line from load to end. `Do` builds a `Speaker` and starts `Say`, which loads the
 * assets, passes them to the speaker, and then waits for the reading time and the voice. Both the
 * end of `Say` and a call of `OnFinish` lead to `Finish`, which stops what still runs and
 * completes the future kept by `Do`.
 */
using System.Collections;
using Quorix;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

/// <summary>One line of one speaker. It is over when it was read and said, or when the player goes on.</summary>
[EventScriptOperation("Talk/Talk")]
public class Talk : EventScriptOperation<EventContext>
{
    public string Chara = "";
    public string LookChara = "";
    public string Message = "";
    public bool IsBig;

    /// <summary>Seconds that it takes to read.</summary>
    public float WaitTime = 2;
    public float TransitionTime;
    public string MotionName = "";
    public string FacialName = "";
    public string TextAnimationName = "";
    public string VoicePrefabName = "";
    public string TelopPrefabName = "";
    public ConstantData.CameraFocusType CameraFocusType = ConstantData.CameraFocusType.None;

    Speaker? m_Speaker;
    RunningTask? m_Running;
    IFuture<object?>? m_Future;

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        m_HistryGuid = Guid.NewGuid().ToString();
        m_Future = future;
        m_Speaker = new Speaker(ctx.Mgr!, Chara);
        m_Running = ctx.Mgr!.RunFor(future, Say(m_Speaker));
    }

    internal void FetchVoice()
    {
        TalkUtil.LoadVoice(VoicePrefabName);
        TalkUtil.LoadLipClipFromVoice(VoicePrefabName);
    }

    IEnumerator Say(Speaker speaker)
    {
        var voice = TalkUtil.LoadVoice(VoicePrefabName);
        var lipClip = TalkUtil.LoadLipClipFromVoice(VoicePrefabName);
        var telop = TalkUtil.LoadTelop(TelopPrefabName);
        yield return Future.WaitForCompletion(voice, lipClip, telop);
        speaker.Focus(CameraFocusType);
        speaker.Show(telop.Value, Message, TextAnimationName, IsBig);
        speaker.Speak(voice.Value, lipClip.Value);
        speaker.LookAt(LookChara);
        speaker.Move(MotionName, TransitionTime);
        speaker.SetFace(FacialName);
        // The voice already plays during this wait, so the longer of the two decides: with 2
        // seconds to read, a voice of 3 ends the line after 3, and one of 1 after 2.
        yield return WaitFor.Seconds(WaitTime);
        yield return speaker.WaitForVoice();
        Finish();
    }

    public override void OnFinish() => Finish();

    /// <summary>
    /// Without a speaker, before `Do` or after `Finish`, null != false gives true. While the assets
    /// load it is false, because `Show` hasn't set the time yet.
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
