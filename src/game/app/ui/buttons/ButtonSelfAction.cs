namespace Brevant;

/// <summary>Hides its button once that was pressed, or removes itself from it.</summary>
public class ButtonSelfAction : Component
{
    public enum SelfAction
    {
        None = -1,
        Inactive = 0,
        Destroy = 1,
    }

    SelfAction m_Type;

    protected override void OnCreated() => Object.Get<Button>()!.Clicked += OnClick;

    protected virtual void OnClick()
    {
        if (this.Exists() && m_Type == SelfAction.Inactive)
            Object.ActiveSelf = false;
        if (this.Exists() && m_Type == SelfAction.Destroy)
            RemoveSelf();
    }
}
