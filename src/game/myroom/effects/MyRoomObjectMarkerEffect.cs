/*
 * Keeps one marker with three copied effects and moves it from piece to piece instead of creating
 * it anew. Attaching hangs it under the piece's pivot, fits its size and picks the effect for a
 * possible place. SetEnable then shows that effect or the one for an impossible place. Detaching
 * hides the marker and returns it to its first parent. The templates must be loaded before Create.
 */
using Brevant.Net;

namespace Brevant;

/// <summary>Lies under the piece that is being moved, as large as it is, and says whether it can stand there.</summary>
public class MyRoomObjectMarkerEffect : Component
{
    /// <summary>Sides of the templates.</summary>
    const float EffectSize = 0.5f;
    const float Height = 0.012f;
    static readonly Vector3 TileRotate = default,
        WallRotate = new(90, 0, 0);

    class Effect
    {
        public required SceneObject Object;
        public required SkinnedRenderer[] Renderer;
    }

    /// <summary>
    /// Where the marker rests while no piece holds it.
    /// </summary>
    Transform m_Parent;
    Transform m_Pivot;
    MyRoomFloorSetting m_Setting;

    /// <summary>The markers for the robot, for all else, and for places where nothing can stand.</summary>
    Effect[] m_EffectList = [];
    /// <summary>
    /// The first changes with the attached piece, the second stays the same for the marker's whole
    /// life.
    /// </summary>
    Effect m_EnableEffect,
        m_DisableEffect;

    public static MyRoomObjectMarkerEffect Create(Transform parent, MyRoomFloorSetting setting)
    {
        var marker = new SceneObject("MyRoomObjectMarkerEffect", parent.Object).Add<MyRoomObjectMarkerEffect>();
        marker.Initialize(parent, setting);
        return marker;
    }

    void Initialize(Transform parent, MyRoomFloorSetting setting)
    {
        m_Parent = parent;
        m_Setting = setting;
        // The effects hang on a pivot of their own, so centring them does not disturb the marker's
        // place and angle under the piece.
        m_Pivot = new SceneObject("PivotRoot", Object).Transform;
        var effects = MyRoomEffectManager.I;
        m_EffectList =
        [
            CreateEffect(effects.CharacterMarkerEffect),
            CreateEffect(effects.ObjectMarkerEffect),
            CreateEffect(effects.ObjectDisableMarkerEffect),
        ];
        m_EnableEffect = m_EffectList[1];
        m_DisableEffect = m_EffectList[2];
        // Starts hidden under its own parent until a piece is attached.
        DetachParentObject();
    }

    Effect CreateEffect(SceneObject template)
    {
        var copy = template.Copy(m_Pivot);
        // Renderers on inactive children are included, as they have to be resized too.
        return new() { Object = copy, Renderer = [.. copy.GetAllInChildren<SkinnedRenderer>(inactiveToo: true)] };
    }

    public void AttachParentObject(UserMyRoomObject info, Transform pivot)
    {
        var thing = info.MyRoomObject;
        Object.ActiveSelf = true;
        // Not keeping the world place puts the marker into the piece's own frame, which the local
        // angles and positions set below rely on.
        Transform.SetParent(pivot, keepWorldPlace: false);
        Transform.LocalAngles = thing.IsWall ? WallRotate : TileRotate;
        FetchSize(thing.Width, thing.Depth, thing.IsWall);
        // This only chooses the effect. Call SetEnable afterwards, or the one shown before stays
        // visible.
        m_EnableEffect = m_EffectList[thing.IsActor ? 0 : 1];
    }

    public void DetachParentObject()
    {
        Transform.SetParent(m_Parent, keepWorldPlace: false);
        Object.ActiveSelf = false;
    }

    public void SetEnable(bool isPossible)
    {
        // Exactly one of the three effects is active afterwards.
        foreach (var effect in m_EffectList)
            effect.Object.ActiveSelf = effect == (isPossible ? m_EnableEffect : m_DisableEffect);
    }

    /// <summary>The templates' shapes make them wider and deeper, so that their edges keep their width.</summary>
    void FetchSize(int width, int depth, bool isWall)
    {
        // The shapes take only what exceeds the template's own side. With a GridVolume of 1, a
        // piece 2 wide and 1 deep gives 1.5 and 0.5.
        float wider = m_Setting.GridVolume * width - EffectSize,
            deeper = m_Setting.GridVolume * depth - EffectSize;
        // All three are resized, hidden ones too, so SetEnable can switch between them without
        // measuring again.
        foreach (var effect in m_EffectList)
        foreach (var renderer in effect.Renderer)
        {
            renderer.SetBlendShape(0, wider);
            renderer.SetBlendShape(1, deeper);
        }
        // Shifts by half of the growth; in the example above that is 0.75 and 0.25. Height lifts
        // the effects slightly off the surface.
        m_Pivot.LocalPosition = new Vector3(wider / 2, Height, deeper / 2);
        // On a wall the marker is also raised by half the piece's depth: depth 2 at a GridVolume
        // of 1 gives 1.
        Transform.LocalPosition = new Vector3(0, isWall ? m_Setting.GridVolume * depth / 2 : 0, 0);
    }
}
