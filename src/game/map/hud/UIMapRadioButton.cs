using Brevant;

/// <summary>Opens the radio, and shows whether it plays.</summary>
public class UIMapRadioButton : Component
{
    SceneObject m_OnImg;
    SceneObject m_OffImg;
    ImageBundleHelper m_PlayingImgHelper;
    Button m_RadioButton;

    public void Init(Action onClick) => m_RadioButton.Clicked += onClick;

    public void Activate(bool isActive) => Object.ActiveSelf = isActive;

    public void Play(bool isPlaying)
    {
        m_OnImg.ActiveSelf = isPlaying;
        m_OffImg.ActiveSelf = !isPlaying;
    }

    /// <summary>Shows the picture that has the name at the path's end.</summary>
    public void ApplyIcon(string path) => m_PlayingImgHelper.Load(path);
}
