using System.Collections;
using Quorix;
using Quorix.FutureEx;
using Quorix.Pelloma.Media;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

/// <summary>A line that somebody says while the robot walks.</summary>
[EventScriptOperation("Talk/MoveTalk")]
public class MoveTalk : EventScriptOperation<EventContext>
{
    /// <summary>The mouth is open while the voice is louder.</summary>
    const float LipThreshold = 0.02f;

    /// <summary>Seconds for each character of a line without a voice.</summary>
    const float CharaInterval = 0.125f;

    public string Chara = "",
        CharaName = "",
        Message = "",
        VoicePrefabName = "";
    public TalkData.Type ColorType;
    public TalkData.EmotionType EmotionType;

    UIEventMoveTalk? m_UIMoveTalk;
    ISoundPlayContext? m_VoiceContext;
    bool m_IsPaused,
        m_IsCut,
        m_PrevCharaEqual,
        m_NextCharaEqual;

    protected override void Do(IFuture<object?> future, EventContext ctx) => future.Success(true);

    /// <summary>When the same character says two lines in a row, the balloon stays.</summary>
    public void SetNeighborChara(MoveTalk? previous)
    {
        m_PrevCharaEqual = previous?.Chara == Chara;
        m_NextCharaEqual = false;
        previous?.m_NextCharaEqual = m_PrevCharaEqual;
    }

    public void Setup(UIEventMoveTalk ui, bool isPaused)
    {
        m_UIMoveTalk = ui;
        m_IsPaused = isPaused;
    }

    public void SetPause(bool isPaused)
    {
        m_IsPaused = isPaused;
        if (!isPaused)
            return;
        m_IsCut = true;
        Stop();
    }

    /// <summary>Ends with the line. One that was hidden before half of it was said comes again.</summary>
    public IEnumerator Run()
    {
        var voice = TalkUtil.LoadVoice(VoicePrefabName);
        yield return voice.WaitForCompletion();
        yield return WaitFor.While(() => m_IsPaused);
        var message = TalkUtil.ReplaceMessage(Message, TalkUtil.GetUserName());
        if (m_PrevCharaEqual)
            yield return m_UIMoveTalk!.ChangeMessage(Chara, EmotionType, message);
        else
            yield return m_UIMoveTalk!.SetTalk(Chara, EmotionType, message);
        float length = message.Length * CharaInterval,
            said;
        do
        {
            yield return WaitFor.While(() => m_IsPaused);
            m_IsCut = false;
            m_VoiceContext = voice.Value is null ? null : SoundManager.I.PlayRaw(voice.Value);
            for (said = 0; !m_IsCut && (m_VoiceContext?.IsValid() ?? said < length); said += Clock.Delta)
            {
                m_UIMoveTalk.ApplyIcon(m_VoiceContext?.OutPutVol > LipThreshold);
                yield return null;
            }
        } while (m_IsCut && said < length / 2);
        m_VoiceContext = null;
        m_UIMoveTalk.EndTalk();
        if (!m_NextCharaEqual)
            yield return m_UIMoveTalk.HideMessage();
    }

    public void Stop()
    {
        m_VoiceContext?.Stop();
        m_VoiceContext = null;
    }
}
