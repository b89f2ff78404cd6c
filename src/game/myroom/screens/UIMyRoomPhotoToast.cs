namespace Brevant;

/// <summary>Says that the picture is up, and goes by itself.</summary>
public class UIMyRoomPhotoToast : Component
{
    public const string AssetPath = "UI/UIMyRoomPhotoToast";

    const float Duration = 2;

    CanvasGroup m_Group;

    protected override void OnCreated() =>
        m_Group.FadeTo(0, Duration).Ease(Easing.InExpo).OnComplete(() => Object.Destroy());
}
