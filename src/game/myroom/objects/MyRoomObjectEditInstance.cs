using Brevant.Net;
using Brevant.Share.UserRoom;

namespace Brevant;

/// <summary>A piece of furniture that the player can touch, choose and put away.</summary>
public class MyRoomObjectEditInstance : MyRoomObjectInstance
{
    /// <summary>How far a chosen piece is lifted, or drawn away from its wall.</summary>
    const float SelectOffset = 0.125f;

    CameraHitTransparent? m_hitTransparent;
    MyRoomObjectTransparent? m_transparent;

    /// <summary>Where others can stand on it.</summary>
    MyRoomObjectUnderMarkerEffect? m_markerEffect;

    public bool IsEditMode => m_InstanceParam.Param.IsEditMode;

    /// <summary>True when the player can choose the piece.</summary>
    public bool IsTouchable { get; private set; } = true;

    public override void Initialize(InstanceParam param)
    {
        base.Initialize(param);
        if (!IsEditMode || !Info.MyRoomObject.IsUnder)
            return;
        m_markerEffect = MyRoomObjectUnderMarkerEffect.Create(HeightRoot, Info, Setting);
        m_markerEffect.SetEnable(false, 0);
    }

    public override void SetupInstance(SceneObject template, UserMyRoomObject info)
    {
        base.SetupInstance(template, info);
        var model = m_Instance!;
        if (info.MyRoomObject.IsWall)
        {
            if (model.GetInChildren<MeshRenderer>() is { } renderer)
                ObjectTransparent.Create(
                    new()
                    {
                        obj = renderer.Object,
                        dir = PivotRoot,
                        onView = m_InstanceParam.Param.OnView,
                        onTrans = OnChangeTransparent,
                    }
                );
        }
        else if (IsEditMode)
        {
            m_hitTransparent = CameraHitTransparent.Attach(model);
            m_transparent = model.Add<MyRoomObjectTransparent>();
        }
    }

    public void Select(bool isSelected)
    {
        var lift = isSelected ? SelectOffset : 0;
        HeightRoot.LocalPosition = Info.MyRoomObject.IsWall
            ? HeightRoot.LocalPosition with
            {
                Z = lift,
            }
            : HeightRoot.LocalPosition with
            {
                Y = lift,
            };
    }

    /// <summary>Lets the piece shrink away, or removes it at once.</summary>
    public void Remove(bool isImmediate)
    {
        SetEnableTouch(false);
        if (isImmediate)
            Object.Destroy();
        else
            RemoveAnimation(() => Object.Destroy());
    }

    public void SetEnableTouch(bool isEnable) => IsTouchable = isEnable;

    /// <summary>Shows where the piece of that number can stand on this one.</summary>
    public void SetMarkerEnable(bool isEnable, int manageId) => m_markerEffect?.SetEnable(isEnable, manageId);

    public void SetAlpha(float alpha) => m_transparent?.SetAlpha(alpha);

    /// <summary>Lets touches pass through a transparent piece.</summary>
    void OnChangeTransparent(bool isTransparent) =>
        Object.SetLayer(isTransparent ? TransparentLayer : StandardLayer, true);

    public void RevertHitTranspanret() => m_hitTransparent?.Transparent(false, isImmediate: true);
}
