using System.Collections;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>Says that the picture is up, and goes by itself.</summary>
public class UIMyRoomPhotoToast : Component
{
    public const string AssetPath = "UI/UIMyRoomPhotoToast";

    const float Duration = 2;

    CanvasGroup m_Group;

    protected override void OnCreated() => Run(FadeAway());

    IEnumerator FadeAway()
    {
        for (var t = 0f; t < 1; )
        {
            t = Math.Min(t + Clock.Delta / Duration, 1);
            m_Group.Alpha = 1 - Ease.InExpo(0, 1, t);
            yield return null;
        }
        Object.Destroy();
    }
}
