using Quorix.Sequences;

namespace Brevant.Share;

/// <summary>How an object that shows its sender's icon appears: the icon fades in once it has loaded, or can't be.</summary>
public class AppearanceInformation : Component
{
    public Transform? ObjectLocation;
    public IconFade? IconFadeAnim;

    [Serializable]
    public class IconFade
    {
        public Animator? Animator;
        public string StateName = "";
        public Director? Director;
    }

    protected override void OnCreated()
    {
        var director = IconFadeAnim?.Director;
        var animator = string.IsNullOrEmpty(IconFadeAnim?.StateName) ? null : IconFadeAnim.Animator;
        if (Object.Get<UserIconInformation>() is not { } icon)
        {
            foreach (var part in (Component?[])[animator, director])
                part?.Object.ActiveSelf = false;
            return;
        }
        director?.Pause();
        icon.OnLoad += _ =>
        {
            animator?.Play(IconFadeAnim!.StateName);
            director?.Play(PlayerMode.None);
        };
    }
}
