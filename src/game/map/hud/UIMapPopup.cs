using Brevant;

/// <summary>Tells what the robot has used up, and closes by itself.</summary>
public class UIMapPopup : Component
{
    static readonly NameId OutState = "Out";

    public class Param
    {
        public string Msg = "";

        /// <summary>The path of the bundle, and the picture's name in it.</summary>
        public (string Path, string Name) IconAssetPath = ("", "");
    }

    Text m_Text;

    /// <summary>Shown in place of a missing picture.</summary>
    SceneObject m_Interpolation;
    ImageBundleHelper m_ImgHelper;
    MapAnimObserver m_AnimObserver;

    public static UIMapPopup Create(SceneObject template, SceneObject parent, Param param)
    {
        var popup = template.Copy(parent).Get<UIMapPopup>()!;
        popup.Initialize(param);
        return popup;
    }

    void Initialize(Param param)
    {
        m_Text.Value = param.Msg;
        m_AnimObserver.Observe(OutState, 0, () => Object.Destroy(), null, 1);
        var (path, name) = param.IconAssetPath;
        if (path != "" || name != "")
        {
            m_ImgHelper.Load(path, name);
            return;
        }
        m_ImgHelper.Image.Enabled = false;
        m_Interpolation.ActiveSelf = true;
    }
}
