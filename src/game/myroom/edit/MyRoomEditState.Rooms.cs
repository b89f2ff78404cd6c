/*
 * Handles the edit screen's buttons that concern the room as a whole. Most lead straight to a
 * transition, but leaving first uploads a thumbnail, and choosing another room depends on that
 * room's status. An unlocked room is entered, a buyable one opens the release screen, and a locked
 * one only gets an explanation. A purchase ends in the same Change transition as a plain switch.
 */
using Brevant.Net;
using Quorix.SimpleEvent;

namespace Brevant;

// The buttons for the whole room: out of it, into the player's others, and to what one can do with all of it.
public partial class MyRoomEditState
{
    [EventHandler(UIMyRoomEdit.Event.Exit)]
    public void OnEntranceEditEvent() =>
        Room.SendUploadThumbnailRequest(() =>
        {
            // Everything here runs in the upload's callback. Only a player who came from a Room
            // scene is sent back there; if that returns false, the normal way to the entrance
            // follows.
            if (Owner.Param?.PrevUseType == MyRoomScene.SceneParam.PrevUse.Room && Owner.ReturnToPrevScene())
                return;
            Owner.StartOutInTransition(() =>
            {
                Owner.ApplyEntranceSetting(isEntrance: true, isKeepBgm: false);
                Manager.Dispatch(Transition.Entrance);
            });
        });

    [EventHandler(UIMyRoomEdit.Event.Unlock)]
    public void OnUnlockEditEvent() => Manager.Dispatch(Transition.Unlock);

    [EventHandler(UIMyRoomEdit.Event.Photo)]
    public void OnPhotoEditEvent() => Manager.Dispatch(Transition.Photo);

    [EventHandler(UIMyRoomEdit.Event.Help)]
    public void OnHelpEditEvent() => Manager.Dispatch(Transition.Help);

    [EventHandler(UIMyRoomEdit.Event.AR)]
    public void OnAREditEvent() => Owner.OnChangeOnAREvent();

    protected override void OnARChangeOn() => Manager.Dispatch(Transition.AR);

    [EventHandler(UIMyRoomEdit.Event.Change)]
    public void OnChangeEditEvent(int index)
    {
        // The index counts from 0 but Change takes a room number from 1, so index 2 leads to room
        // 3.
        var room = Room.RoomList[index];
        switch (room.Status)
        {
            case MyRoomStatus.UnLocked:
                Manager.Dispatch(Transition.Change, index + 1);
                break;
            case MyRoomStatus.Buyable:
                MyRoomUIManager.I.UIStacker.Push<UIMyRoomRelease>(
                    UIMyRoomRelease.AssetPath,
                    new UIMyRoomRelease.Param
                    {
                        Dispatcher = Dispatcher,
                        Info = room,
                        canHideAnimation = false,
                    }
                );
                break;
            case MyRoomStatus.Locked:
                ExplainLock(room);
                break;
        }
    }

    static void ExplainLock(MyRoom room)
    {
        // Find returns the first buyable room in list order. While there is one, the dialog names
        // its number instead of a rank: with room 3 buyable, a tap on locked room 4 points to room
        // 3. Only without one does the tapped room's own rank matter.
        if (Array.Find(Room.RoomList, other => other.Status == MyRoomStatus.Buyable) is { } first)
            OpenOkDialog(MessageId.CommonData.MyRoomRequireRoomDialogMessageFormat, first.Number);
        else
            OpenOkDialog(MessageId.CommonData.MyRoomRequireUserRankDialogMessageFormat, room.RequiredRank);
    }

    [EventHandler(UIMyRoomRelease.Event.Buy)]
    public void OnReleaseBuyEvent(int number)
    {
        // The release screen is popped before the request, so it is gone whatever the answer. The
        // room to enter is then taken from the response, not from the argument.
        OnReleaseCloseEvent();
        Room.SendBuyRoomRequest(number, response => Manager.Dispatch(Transition.Change, (int)response.RoomNumber));
    }

    [EventHandler(UIMyRoomRelease.Event.Close)]
    public void OnReleaseCloseEvent() => MyRoomUIManager.I.UIStacker.Pop();

    /// <summary>A story points at a button and presses it for the player.</summary>
    [EventHandler(BgFocusButton.Event.Push)]
    public void OnFocusPushEvent(FocusButton button)
    {
        if (button == FocusButton.RoomShop)
            m_uiMyRoomEdit?.OnClickShopList();
        else if (button == FocusButton.RoomStore)
            m_uiMyRoomEdit?.OnClickDecide();
    }
}
