using System.Collections;
using Brevant.Audio;
using Quorix.Pelloma.Media;

namespace Brevant.EventOperations;

/// <summary>Who says a line, and where: what a talk does with stage, screen and voice. Whatever of these is missing is left out.</summary>
sealed class Speaker(EventManager manager, string chara)
{
    /// <summary>Seconds until words have come up on the screen.</summary>
    const double Glance = 0.16;

    readonly EventStage? m_Stage = manager.GetEventStage();
    readonly SceneObject? m_Object = manager.GetEventStage()?.GetObj(EventChara.ObjectNamePrefix + chara);
    readonly UIEventTalk? m_Screen = manager.UIStacker.Exists() ? manager.UIStacker.Get<UIEventTalk>() : null;
    SceneObject? m_Telop;
    double m_ShownAt = double.PositiveInfinity;

    EventChara? Chara => m_Object?.Get<EventChara>();

    /// <summary>True when there is a screen that shows the line.</summary>
    public bool HasScreen => m_Screen.Exists();

    /// <summary>True when the words have appeared. Uses real time, which also runs while the story is paused.</summary>
    public bool IsSeen => Clock.RealTime - m_ShownAt > Glance;

    /// <summary>Shows the words, or the picture in their place.</summary>
    public void Show(SceneObject? telop, string message, string textAnimation, bool isBig)
    {
        m_ShownAt = Clock.RealTime;
        if (!HasScreen)
            return;
        RemoveTelop();
        var userName = TalkUtil.GetUserName();
        if (telop is null)
        {
            m_Screen!.SetTalk(TalkUtil.ReplaceMessage(message, userName), textAnimation, chara, isBig);
            return;
        }
        m_Telop = m_Screen!.CreatTelop(telop);
        m_Screen.SetTelop(m_Telop, textAnimation, userName);
    }

    void RemoveTelop()
    {
        m_Telop?.Destroy();
        m_Telop = null;
    }

    public void Speak(AudioData? voice, Motion? lipClip)
    {
        if (voice is not null)
            Chara?.PlayVoice(lipClip, voice, Clock.Scale <= 0);
    }

    public void LookAt(string other) => m_Stage?.LookAt(chara, other);

    public void Move(string motion, float transitionTime)
    {
        if (!string.IsNullOrEmpty(motion))
            StageMotions.Play(m_Object, motion, transitionTime);
    }

    public void SetFace(string facial)
    {
        if (string.IsNullOrEmpty(facial))
            return;
        Chara?.PlayFacial(facial);
        m_Object?.Get<BlinkController>()?.ChangeAnim(facial);
    }

    /// <summary>Moves the camera near to the speaker, or back to all. It stands on the side to which the speaker looks.</summary>
    public void Focus(ConstantData.CameraFocusType type)
    {
        if (type == ConstantData.CameraFocusType.None || m_Stage is null || manager.ConstantData is not { } constants)
            return;
        var isNear = type is ConstantData.CameraFocusType.Up1 or ConstantData.CameraFocusType.Up2;
        m_Stage.ShowAlone(isNear ? Chara : null);
        var camera = m_Stage.StageCamera;
        if (type == ConstantData.CameraFocusType.Default || m_Object is null)
        {
            StageCameras.Reset(camera, constants);
            return;
        }
        var offset = constants.GetCameraFocusPos(chara, type, out var fov);
        var place = m_Object.Transform.LocalPosition;
        var side = Math.Clamp(
            MathF.Round(MathF.Sin(float.DegreesToRadians(m_Object.Transform.LocalAngles.Y)) * 2),
            -1,
            1
        );
        camera.Transform.LocalPosition = new Vector3(
            place.X + offset.X * side,
            place.Y + offset.Y,
            constants.CameraDefaultPos.Z
        );
        StageCameras.SetHorizontalView(camera, fov);
    }

    /// <summary>Ends when the voice does.</summary>
    public IEnumerator WaitForVoice()
    {
        if (Chara is { } speaker)
            yield return speaker._EndVoice();
    }

    public void Finish()
    {
        Chara?.FinishVoice();
        RemoveTelop();
    }
}
