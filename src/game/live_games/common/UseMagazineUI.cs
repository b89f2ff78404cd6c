/*
 * Slides a banner with a user's name in, holds it and slides it out again, in one coroutine.
 * `IsPlayingAnimation` is the only guard against a second run.
 */
using System.Collections;

namespace Brevant.Live.Service;

/// <summary>Says who has used a magazine. One that comes while another shows is left out.</summary>
public class UseMagazineUI : Component
{
    const float TargetPosX = -10,
        DefaultPosX = 1000;

    public string UseMagazineFormat = "<size=26pt><color=#f0d700>{0}さんの</color></size>\nマガジン使用！";
    float m_MoveDuration = .5f,
        m_ShowTime = 4;
    Text m_UseMagazine;
    Box m_Recttransform;

    public bool IsPlayingAnimation { get; private set; }

    /// <summary>
    /// While a banner shows, `onComplete` is called at once, so a caller that waits for it goes on.
    /// Otherwise it comes after about five seconds: .5 in, 4 of rest, .5 out.
    /// </summary>
    public void PlayUseMagazineUI(string userName, Action? onComplete)
    {
        if (IsPlayingAnimation)
            onComplete?.Invoke();
        else
            Run(Show(userName, onComplete));
    }

    IEnumerator Show(string userName, Action? onComplete)
    {
        IsPlayingAnimation = true;
        m_UseMagazine.Value = string.Format(UseMagazineFormat, Text.AsTyped(userName));
        yield return MoveTo(TargetPosX);
        yield return WaitFor.Seconds(m_ShowTime);
        yield return MoveTo(DefaultPosX);
        IsPlayingAnimation = false;
        onComplete?.Invoke();
    }

    Tween MoveTo(float x) => m_Recttransform.AnchorTo(m_Recttransform.Anchored with { X = x }, m_MoveDuration);
}
