using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>Screens over the room with a picture of it behind them. What is chosen there goes into the room.</summary>
public abstract class MyRoomEditListState : MyRoomState<MyRoomEditState>
{
    const float ConfirmCaptureImagePopTime = 0.1f;

    protected static MyRoomManager Room => MyRoomManager.I;
    protected static MyRoomObjectManager Objects => MyRoomObjectManager.I;
    protected static MyRoomUIManager Screens => MyRoomUIManager.I;

    protected IFuture<T> PushScreen<T>(string path, UIStacker.DefaultParam param)
        where T : class, IStackableUI
    {
        Screens.UIStacker.Push<UICaptureImage3DScene>(
            UICaptureImage3DScene.AssetPathMyRoom,
            new UICaptureImage3DScene.Param(Dispatcher, isHide: false)
        );
        param.canHideAnimation = false;
        return Screens.UIStacker.Push<T>(path, param);
    }

    /// <summary>Closes the top screen and then the still picture of the room behind it. `onPopped` runs between both, `onComplete` at the end.</summary>
    protected void PopScreen(Action? onComplete = null, Action? onPopped = null)
    {
        var dispatcher = Dispatcher;
        Screens
            .UIStacker.Pop()
            .ObserveComplete(() =>
            {
                onPopped?.Invoke();
                dispatcher.Dispatch(
                    UICaptureImage3DScene.ReceiveEvent.PopWithCaptureImageOFF,
                    new UICaptureImage3DScene.PopParam(onComplete, true, true, ConfirmCaptureImagePopTime, null)
                );
            });
    }

    protected void PopList()
    {
        PopScreen(onPopped: () => ParentState.SetCockpitEnable(true));
        Manager.Dispatch(Transition.EditIdle, false);
    }

    /// <summary>Puts the piece where there is room, for the player to place.</summary>
    protected void PlaceObject(uint id, MyRoomConstants.ObjectSelect mode)
    {
        Objects.RegisterRoomObjectInfoFromTemporary(id);
        Objects.SetObjectSelectMode(mode);
        Manager.Dispatch(Transition.EditObjSelect, true);
    }

    protected static MyRoomShopItemCategoryInfo[] Categories =>
        [
            .. (MasterDataManager.I.MyRoomShopItemCategoryInfoList ?? []).Where(category =>
                TimeManager.I.IsPeriod(category.StartAt, category.EndAt)
            ),
        ];

    protected static MyRoomTheme[] Themes =>
        [
            .. (MasterDataManager.I.MyRoomThemeList ?? []).Where(theme =>
                TimeManager.I.IsPeriod(theme.StartAt, theme.EndAt)
            ),
        ];

    /// <summary>The themes of these ids that have a name to show.</summary>
    protected static MyRoomTheme[] ThemesOf(IEnumerable<int> ids) =>
        [
            .. ids.Distinct()
                .SelectMany(id =>
                    Themes.Where(theme => theme.MyRoomThemeId == id && theme.Type == MyRoomThemeType.Default)
                ),
        ];
}
