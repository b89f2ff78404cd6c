/*
 * Stacks three screens when the state begins: a captured image of the scene, a scroll dialog with
 * the help pictures and a title. Each completed push raises m_PushCount, and OnFinish pops that
 * many. Closing the dialog or the title dispatches Transition.Edit.
 */
using Quorix.FutureEx;

namespace Brevant;

/// <summary>Pictures of what one can do in the room.</summary>
public class MyRoomHelpState : MyRoomState
{
    const string ROOM_HELP_PATH_PREFIX = "Textures/MyRoom/Help/";
    /// <summary>
    /// The array order is the page order: the first page loads "Textures/MyRoom/Help/3" and the
    /// last one "Textures/MyRoom/Help/2".
    /// </summary>
    static readonly string[] ROOM_HELP_IMG_NAMES = ["3", "4", "5", "6", "1", "2"];

    int m_PushCount;

    protected override void OnStart()
    {
        m_PushCount = 0;
        var stacker = MyRoomUIManager.I.UIStacker;
        stacker
            .Push<UICaptureImage3DScene>(
                UICaptureImage3DScene.AssetPathMyRoom,
                new UICaptureImage3DScene.Param(Dispatcher, isHide: false)
            )
            .ObserveComplete(Count);
        stacker
            .Push<UIScrollDialog>(
                UIScrollDialog.AssetPath,
                ScrollDialogParam.CreateParam(
                    "",
                    [
                        .. ROOM_HELP_IMG_NAMES.Select(name => new UIScrollDialog.ImageInfo
                        {
                            AssetPath = ROOM_HELP_PATH_PREFIX + name,
                        }),
                    ],
                    Close,
                    canHideAnimation: true
                )
            )
            .ObserveComplete(Count);
        stacker
            .Push<UIMapHelpTitle>(
                UIMapHelpTitle.AssetPath,
                new UIMapHelpTitleParam { Type = HelpType.Room, OnClose = Close }
            )
            .ObserveComplete(Count);
    }

    void Close() => Manager.Dispatch(Transition.Edit);

    void Count() => m_PushCount++;

    protected override void OnFinish()
    {
        // Counts down while popping, so with three completed pushes it pops three times and leaves
        // the counter at 0.
        for (; m_PushCount > 0; m_PushCount--)
            MyRoomUIManager.I.UIStacker.Pop();
    }
}
