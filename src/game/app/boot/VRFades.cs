namespace Brevant;

// How the view through VR glasses covers and uncovers itself.

public class VRBlackBG : Component;

public class VRCustomBG : VRBlackBG
{
    public Color m_Color = Color.Clear;
    public float m_OutDuration = 0.2f;
    public float m_InDuration = 0.2f;
}

public class VRFadeHandleAnimator : Component
{
    public Animator? m_Animator;
    public string m_OutStateName = "";
    public string m_InStateName = "";
    public float m_OutDuration;
    public float m_InDuration;
    public Color m_Color = Color.Black;
}
