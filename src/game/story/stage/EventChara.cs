using System.Collections;
using Brevant.Audio;
using Brevant.Share;
using Quorix.Pelloma.Media;

namespace Brevant;

/// <summary>Somebody on an event's stage: shown and hidden, speaking with a moving mouth, looking at others.</summary>
public class EventChara : Component
{
    public const string ObjectNamePrefix = "Chara_",
        PlayerName = "Player",
        PostBoxName = "Rurer",
        UpperLayer = "Upper Layer";
    public const int FacialAnimationLayer = 0,
        LipAnimationLayer = 1;
    const float LookAtAnimTime = 0.25f;
    static readonly NameId RecordedMotion = "Default";

    string m_CharaName = "";
    ActorInfomation? m_Info;
    Animator? m_Animator;
    EventFace? m_Face;
    bool m_IsMotionCapture,
        m_IsAside;
    ISoundPlayContext? m_VoiceContext;
    Tween? m_LookAtEnumerator;

    /// <summary>None for those whose face is part of their body.</summary>
    public Animator? FacialAnimator => m_Face?.Animator;

    /// <summary>Adds a character to a model that stands below the stage. He is hidden at first.</summary>
    public static EventChara Attach(
        SceneObject obj,
        ActorInfomation? info,
        string chara,
        Vector3 scale,
        bool isMotionCapture
    )
    {
        var added = obj.Add<EventChara>();
        added.Initialize(info, chara, isMotionCapture);
        obj.Transform.LocalScale = scale;
        obj.Name = ObjectNamePrefix + chara;
        added.Visible(false);
        return added;
    }

    void Initialize(ActorInfomation? info, string chara, bool isMotionCapture)
    {
        m_Info = info;
        m_CharaName = chara;
        m_IsMotionCapture = isMotionCapture;
        m_Animator = Object.Get<Animator>();
        m_Animator?.Rebind();
        if (info?.FaceRenderer.Exists() == true)
            m_Face = new EventFace(info);
        if (info?.Head is { } head && m_Animator is not null)
            Object.Add<EventHead>().Setup(head, m_Animator);
    }

    protected override void OnDestroyed() => m_Face?.Free();

    /// <summary>The stage's camera sees one layer; who is hidden stands on another.</summary>
    public bool IsVisible { get; private set; }

    public void Visible(bool isVisible)
    {
        if (!isVisible)
            TurnHead(Vector2.Zero);
        IsVisible = isVisible;
        // He stands as he should already when the camera comes on.
        m_Animator?.AnimatesUnseen = isVisible;
        ApplyLayer();
    }

    /// <summary>Hides the character during a close-up of another one.</summary>
    public void StandAside(bool isAside)
    {
        if (isAside == m_IsAside)
            return;
        m_IsAside = isAside;
        ApplyLayer();
    }

    void ApplyLayer() => Object.SetLayer(IsVisible && !m_IsAside ? Layer.UI3D : Layer.IgnoreMapRaycast, true);

    /// <summary>Restores the character when the player steps back, and stops its running tasks and its voice.</summary>
    public void Back(bool isVisible)
    {
        StopTasks();
        FinishVoice();
        Visible(isVisible);
    }

    // Hair and cloth.
    public void EnableSpringBone(bool isOn)
    {
        foreach (var joint in Object.GetAllInChildren<SwingJoint>(inactiveToo: true))
            joint.Enabled = isOn;
    }

    public bool HasSpringBone() => Object.GetInChildren<SwingJoint>() is not null;

    /// <summary>Restarts the simulation of hair and cloth, so that they don't swing after a jump.</summary>
    public void UpdateSpringBone()
    {
        foreach (var joint in Object.GetAllInChildren<SwingJoint>())
            if (joint.Enabled)
            {
                joint.Enabled = false;
                joint.Enabled = true;
            }
    }

    /// <summary>Moves a recorded motion to the stage's clock; does nothing for other characters.</summary>
    public void PlayMotion(float motionTime)
    {
        if (m_IsMotionCapture && m_Animator?.Current().Length is > 0 and var length)
            m_Animator.Play(RecordedMotion, Math.Clamp(motionTime / length, 0, 1), 0);
    }

    public void PauseMotion() => SetMotionSpeed(0);

    public void ResumeMotion() => SetMotionSpeed(1);

    void SetMotionSpeed(float speed)
    {
        if (m_IsMotionCapture && m_Animator is not null)
            m_Animator.Speed = speed;
    }

    public void PlayFacial(string name) => m_Face?.PlayFacial(name);

    /// <summary>Plays a voice in place of the last one. With `isPause` it waits for `ResumeVoice`.</summary>
    public void PlayVoice(Motion? lipClip, AudioData audio, bool isPause)
    {
        m_VoiceContext?.Stop();
        m_VoiceContext = SoundManager.I.PlayRaw(audio);
        if (lipClip is not null)
            PlayLipSync(lipClip);
        if (Object.Get<EventAudioVoiceEvent>() is { } lights)
            Run(_PlayVoice(lights, m_VoiceContext));
        if (isPause)
            PauseVoice();
    }

    static IEnumerator _PlayVoice(EventAudioVoiceEvent lights, ISoundPlayContext voice)
    {
        while (voice.IsValid())
        {
            lights.PlayVoiceEvent(voice);
            yield return null;
        }
        lights.EnableLightOn(false);
    }

    public void PlayLipSync(Motion clip) => m_Face?.PlayLipSync(clip);

    public void PauseVoice()
    {
        m_VoiceContext?.Pause = true;
    }

    public void ResumeVoice()
    {
        m_VoiceContext?.Pause = false;
    }

    public void FinishVoice()
    {
        m_VoiceContext?.Stop();
        m_Face?.CloseMouth();
        Object.Get<EventAudioVoiceEvent>()?.EnableLightOn(false);
    }

    /// <summary>Ends when the voice does.</summary>
    public IEnumerator _EndVoice()
    {
        if (m_VoiceContext is { } voice)
            yield return WaitFor.While(voice.IsValid);
    }

    /// <summary>Turns the head towards it. Robot and post box have their own ways.</summary>
    public void LockAt(Transform target)
    {
        m_LookAtEnumerator?.Kill();
        if (!IsVisible || m_Animator is null || m_CharaName is PlayerName or PostBoxName)
            return;
        var from = new Vector2(m_Animator.GetFloat(EventHead.LookAt), m_Animator.GetFloat(EventHead.LookAtUpDown));
        var to = DirectionOf(target);
        m_LookAtEnumerator = Tween
            .Value(0, 1, LookAtAnimTime, share => TurnHead(Vector2.Lerp(from, to, share)), this)
            .Ease(Easing.Linear);
    }

    Vector2 DirectionOf(Transform target)
    {
        var side = MathF.Sign(target.Position.X - Transform.Position.X);
        if (m_Info?.Head is not { } head)
            return new Vector2(side, 0);
        var height = (target.Object.GetInChildren<ActorInfomation>()?.Head ?? target).Position.Y;
        return new Vector2(side, MathF.Sign(head.Position.Y - height));
    }

    void TurnHead(Vector2 look)
    {
        if (m_Animator?.HasParameter(EventHead.LookAt) != true)
            return;
        m_Animator.SetFloat(EventHead.LookAt, look.X);
        m_Animator.SetFloat(EventHead.LookAtUpDown, look.Y);
    }
}
