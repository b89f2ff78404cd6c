/*
 * Lets the player put his own marks on the map, by a long press or from a dialog of saved places,
 * and shows the help pages. Creating a mark takes time, so the map is blocked before it starts and
 * unblocked in its callback; a path that misses the callback would leave the map blocked. The
 * dialog of saved places is remembered while it is open, so that a new entry can refresh it.
 */
using Brevant;
using Map.Controller;
using Quorix.SimpleEvent;

/// <summary>Places that the player marks himself, and the tutorials about the map.</summary>
public partial class MiniMapManager
{
    /// <summary>The outside map service on which the player looks for a place to share.</summary>
    const string DirectionsAddress = "https://www.google.co.jp/maps/dir/";

    /// <summary>
    /// Shown in this order by the help button. WarpMap also picks its single page from here by the
    /// end of the picture's name.
    /// </summary>
    public static readonly UIScrollDialog.ImageInfo[] HelpPages =
    [
        Page("tips_MiniMap_01", "指やマウスで動かして、ホイールで広げます。"),
        Page("tips_MiniMap_02", "白い紙の下は、まだ歩いていない場所。\n歩くと、色がつきます。"),
        Page("tips_MiniMap_03", "町のしるしをおすと、行き先にできます。"),
        Page("tips_MiniMap_04", "行き先までは、赤い点線が道しるべ。"),
        Page("tips_map_RealJump", "いま自分がいるところへ、ロボットを飛ばせます。\n一日に三回まで。"),
        Page("tips_MiniMap_05", "地図をおしつづけると、好きな場所に旗を立てられます。"),
    ];

    [NonSerialized]
    UIMiniMapCopyDialog? m_CopyDialog;

    /// <summary>Marks the place under the finger, if the robot can go there.</summary>
    [EventHandler(MapControllerCameraMiniMap.Event.LongPress)]
    void LongPress(MapControllerCameraMiniMap.LongPressParam param)
    {
        var place = FromVector3ToLatLng(param.Pos, true);
        MapMathUtil.LatLngToHexLocation(place.Lat, place.Lng, CheckHexLevel, out var x, out var y);
        // The check comes before the block, so this way out has nothing to undo. It still passes
        // on OnComplete, which the long press gets on each path.
        if (!MasterDataManager.I.IsExistHex((int)x, (int)y))
        {
            UIManager.I.OpenOkDialog("", MessageId.MapData.DestinationOutRangeHex, param.OnComplete);
            return;
        }
        BlockMap(true);
        AppExternalMapManager.CreateData(place, data =>
        {
            if (data is null)
                Finish();
            else
                m_UIMap!.CreateExternalIcon(data, true, Finish);
        });

        // Also runs when no data could be made; then no icon is created, but the map is freed all
        // the same.
        void Finish()
        {
            BlockMap(false);
            param.OnComplete();
        }
    }

    /// <summary>Keeps the map open, and as it is, until its question is on the screen.</summary>
    void BlockMap(bool isBlocked) => m_Dispatcher.Dispatch(UIMapMiniMap.ReceiveEvent.Block, isBlocked);

    [EventHandler(UIMapMiniMap.Event.OnExternal)]
    void OnCopyMiniMap()
    {
        m_Dispatcher.Dispatch(Event.PauseCamera);
        m_Map.UIManager.Push<UIMiniMapCopyDialog>(
            UIMiniMapCopyDialog.AssetPath,
            new UIMiniMapCopyDialog.Param
            {
                canHideAnimation = false,
                SaveDatas = SaveData.I.Map.ExternalMapSaveData,
                OnClose = () =>
                {
                    m_Dispatcher.Dispatch(Event.ResumeCamera);
                    // Cleared so that ExternalMapEntry doesn't rebuild a dialog that is closed.
                    m_CopyDialog = null;
                    m_Map.UIManager.Pop();
                },
                OnEntry = () =>
                {
                    var here = m_Map.PlayerManager.PlayerPosToLatLng;
                    // The invariant format keeps the point in each number. With a decimal comma,
                    // 35.5 and 139.7 would become 35,5,139,7 and the pair couldn't be told apart.
                    UrlUtil.OpenPage(FormattableString.Invariant($"{DirectionsAddress}{here.Lat},{here.Lng}"));
                },
                OnSave = place =>
                {
                    m_UIMap!.RenameExternalIcon(place);
                    m_Dispatcher.Dispatch(Event.ExternalSave, place);
                },
                OnDestination = place =>
                {
                    BlockMap(true);
                    m_UIMap!.CreateExternalIcon(place, false, () => BlockMap(false));
                },
            },
            dialog => m_CopyDialog = dialog
        );
    }

    [EventHandler(AppExternalMapManager.Event.Entry)]
    void ExternalMapEntry() => m_CopyDialog?.Rebuild(SaveData.I.Map.ExternalMapSaveData);

    [EventHandler(UIMapMiniMap.Event.OnHelp)]
    void OnOpenHelpMiniMap()
    {
        m_Dispatcher.Dispatch(Event.OpenHelp);
        UIManager.I.OpenScrollDialog("地図のつかいかた", HelpPages, () => m_Dispatcher.Dispatch(Event.CloseHelp));
    }

    static UIScrollDialog.ImageInfo Page(string picture, string text) =>
        new() { AssetPath = HelpFolder + picture, Message = text };
}
