/*
 * Shows a performer's face as a button and hands their id to the callback when clicked; the click
 * leaves the mark alone, so the owner must set `IsChosen`.
 */
namespace Brevant.Live;

/// <summary>One of several performers whom the player can dress.</summary>
public class UILiveWearer : Component
{
    const string IconName = "CastIcon";

    Button m_Button;
    ImageBundleHelper m_Face;
    SceneObject m_ChosenMark;

    public int PellomaId { get; private set; }
    public bool IsChosen
    {
        set => m_ChosenMark.ActiveSelf = value;
    }

    public void Setup(int pellomaId, Action<int> onChoose)
    {
        PellomaId = pellomaId;
        m_Face.Load(PellomaUtil.GetTexturePath(pellomaId, IconName));
        m_Button.Clicked += () => onChoose(pellomaId);
    }
}
