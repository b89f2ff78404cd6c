/// <summary>A single light stick, which may be ahead of the others.</summary>
public class Psyllium : Component
{
    public const string AnimationKey = "_VERTEX_ANIMATION",
        GlobalColorKey = "_GLOBAL_COLOR";
    static readonly NameId AnimationDT = "_AnimationDT";

    readonly ShaderValues m_Property = new();
    float m_AnimationDT;

    public enum AnimationType
    {
        /// <summary>
        /// `Convert` casts by number, so the order here decides which motion a service value gets:
        /// 1 becomes `Vertical`, while 4 has no name here and becomes `None`.
        /// </summary>
        None,
        Vertical,
        Horizontal,
        VerticalRotate,
    }

    /// <summary>Unknown types become `None`.</summary>
    public static AnimationType Convert(Brevant.Live.Service.PsylliumAnimationType type) =>
        Enum.IsDefined((AnimationType)type) ? (AnimationType)type : AnimationType.None;

    public void SetAnimationDT(float beats) => m_AnimationDT = beats;

    protected override void OnLateFrame()
    {
        // Written each late frame, so a beat set earlier in the same frame still counts.
        m_Property.Set(AnimationDT, m_AnimationDT);
        Object.Get<MeshRenderer>()?.SetValues(m_Property);
    }
}
