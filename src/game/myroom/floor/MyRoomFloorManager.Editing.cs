/*
 * Opens and closes blocks of the floor by touch and swaps the materials of floor and walls.
 * `SetupEditCtrl` builds one controller for opening and one for closing, and `SetupEditMode` picks
 * the one that serves touches, counts and resets through `m_ctrl`, so both must run in that order
 * before a touch arrives. Decorations do not depend on the mode: `ChangeDecoration` stores the
 * choice in `FloorGenerator` and loads its material, while the effects are started by calls of
 * their own.
 */
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;

namespace Brevant;

// Opening and closing blocks by touch, and other looks for floor and walls.
public partial class MyRoomFloorManager
{
    public enum EditMode
    {
        Plus = 0,
        Minus = 1,
    }

    /// <summary>Set by `SetupEditMode`.</summary>
    MyRoomFloorCtrl m_ctrl;
    MyRoomFloorPlusCtrl m_plusCtrl;
    MyRoomFloorMinusCtrl m_minusCtrl;
    EditMode m_editMode;
    MyRoomTileChangeEffect? m_tileChangeEffect;

    public EditMode CurrentEditMode => m_editMode;

    /// <summary>
    /// Both controllers get the same `param` and with it the same edit info. After a rebuild
    /// `m_ctrl` still points to the earlier controller until `SetupEditMode` is called again.
    /// </summary>
    public void SetupEditCtrl()
    {
        var info = FloorGenerator.FloorInfo;
        var param = new MyRoomFloorCtrl.Param
        {
            Info = info,
            EditInfo = MyRoomFloorCtrl.GenerateEditInfo(info, m_setting.BlockSize),
            Instance = FloorGenerator.FloorInstance,
            Size = m_setting.BlockSize,
            PerGrid = m_setting.BlockPerGrid,
        };
        m_plusCtrl = new(param);
        m_minusCtrl = new(param);
    }

    public void SetupEditMode(EditMode mode)
    {
        m_editMode = mode;
        m_ctrl = mode == EditMode.Plus ? m_plusCtrl : m_minusCtrl;
        m_ctrl.Setup();
    }

    /// <summary>Paints a block, counted from the room's middle. Returns whether anything changed.</summary>
    public bool TouchFloor(RoomCell block)
    {
        // Moves the count from the middle to the corner by whole division: with a `BlockSize` of
        // 8, block -4 becomes 0 and block 3 becomes 7. The range check must come first, since
        // `OnTouch` uses both numbers as array indices.
        var (x, y) = (block.X + m_setting.BlockSize / 2, block.Z + m_setting.BlockSize / 2);
        return !m_setting.IsAreaOver(x, y) && m_ctrl.OnTouch(x, y);
    }

    public void ClearTouchFloor() => m_ctrl.ClearTouch();

    public int GetEditIndexCount() => m_ctrl.EditIndexList.Count;

    /// <summary>
    /// A copy, so that later touches do not change what the caller holds.
    /// </summary>
    public int[] GenerateEditIndexArray() => [.. m_ctrl.EditIndexList];

    public bool IsCheckEditFloor(FloorCell position, FloorCell size) => m_ctrl.IsCheckFloor(position, size);

    public void ResetEditFloor() => m_ctrl.ResetEditFloor();

    /// <summary>Completes when all effects on changed blocks have ended. Null when nothing changed.</summary>
    public Future<bool>? ReleaseFloorEffect()
    {
        Future<bool>? last = null;
        // An index is x + y * `BlockSize`: with 8 blocks on a side, 19 stands for x 3, y 2.
        foreach (var index in m_ctrl.EditIndexList)
            last = FloorGenerator
                .FloorInstance[index % m_setting.BlockSize, index / m_setting.BlockSize]
                .ReleaseFloorEffect();
        SoundManager.I.PlaySe(m_editMode == EditMode.Minus ? SoundId.SE.MyRoomFloorMinus : SoundId.SE.MyRoomFloorPlus);
        return last;
    }

    /// <summary>Shows another wallpaper or floor as soon as it is loaded, unless a later one was chosen meanwhile. Returns the previous one.</summary>
    public MyRoomDecoration? ChangeDecoration(MyRoomDecoration decoration)
    {
        var isFloor = decoration.Type == MyRoomDecorationType.Floor;
        var last = isFloor ? FloorGenerator.TileDecoration : FloorGenerator.WallDecoration;
        if (isFloor)
            FloorGenerator.TileDecoration = decoration;
        else
            FloorGenerator.WallDecoration = decoration;
        // The choice has to be stored before loading starts, because the callback compares against
        // it to drop a material that arrives late.
        FloorGenerator
            .LoadMaterial(decoration.MyRoomDecorationId)
            .ObserveSuccess(material =>
            {
                if (!IsDestroyed && isFloor && FloorGenerator.TileDecoration == decoration)
                    FloorGenerator.ChangeTileMaterial(material);
                else if (!IsDestroyed && !isFloor && FloorGenerator.WallDecoration == decoration)
                    FloorGenerator.ChangeWallMaterial(material);
            });
        return last;
    }

    public void ChangeDecorationEffect(MyRoomDecorationType type)
    {
        if (type == MyRoomDecorationType.Wallpaper)
            ChangeWallEffect();
        else if (type == MyRoomDecorationType.Floor)
            ChangeTileEffect();
    }

    public void ChangeTileEffect()
    {
        var (position, size) = GetFloorRect();
        m_tileChangeEffect ??= MyRoomTileChangeEffect.Create(m_setting.BlockVolume);
        // `size` is the distance between the first and last column, hence the + 1 for their
        // number. Subtracting half the `BlockSize` reverses the shift in `TouchFloor`.
        m_tileChangeEffect.Play(size.X + 1, position.X - m_setting.BlockSize / 2, position.Y - m_setting.BlockSize / 2);
        SoundManager.I.PlaySe(SoundId.SE.MyRoomTileChange);
    }

    /// <summary>Shows the effect on the walls that the camera sees from inside.</summary>
    public void ChangeWallEffect()
    {
        var view = MyRoomCameraManager.I.GetCameraView().Forward;
        for (var side = 0; side < 4; side++)
            if (FloorGenerator.IsFacing(side, view))
                ObjectCallBack(block => block.ChangeWallEffect(side));
        SoundManager.I.PlaySe(SoundId.SE.MyRoomWallChange);
    }
}
