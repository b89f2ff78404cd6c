/*
 * Lists the archives of a response and starts the one that is tapped. RequestLiveArchiveList
 * fetches the response, which the caller passes in the param when it pushes the screen. OnOpen
 * binds the dispatcher, builds the rows and clears saved data of archives no longer listed. After
 * that the screen's animation sets the pace: its named events become OpenListItem events that open
 * the rows in turn. A tapped row comes back through the same dispatcher to OnPlayArchive.
 */
using System.Collections;
using System.Globalization;
using Brevant.Net;
using Quorix;
using Quorix.Pelloma.CDN;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant.Live;

public class UILiveArchiveMenuParam : UIStacker.DefaultParam
{
    public IDispatcher Dispatcher;
    public LiveArchiveListResponse LiveArchiveListResponse;
    public Action? OnClose;
}

/// <summary>The list of archives. Each continues where the user left it.</summary>
public class UILiveArchiveMenu : AppStackableUI<UILiveArchiveMenuParam>
{
    public const string AssetPath = "UI/UILiveArchiveMenu";

    /// <summary>To the cells; `OpenListItem` with their number.</summary>
    public enum Event
    {
        InitListItem = 0,
        OpenListItem = 1,
        CloseListItem = 2,
    }

    UIHeader m_Header;
    SceneObject m_EmptyRoot;
    ScrollView m_ArchiveScrollView;
    UILiveArchiveListItem m_ListItemTemplate;
    Button m_CloseButton;
    AnimEventReceiver m_AnimationReceiver;

    [NonSerialized]
    List<LiveArchiveInfo> m_ArchiveInfoList = [];

    /// <summary>
    /// Sends the request at once. The future succeeds with the response, and the caller opens the
    /// screen from there.
    /// </summary>
    public static IFuture<LiveArchiveListResponse> RequestLiveArchiveList()
    {
        var list = new Future<LiveArchiveListResponse>();
        var api = new LiveArchiveListApi();
        api.OnSuccess += list.Success;
        NetworkManager.I.Request(api);
        return list;
    }

    protected override void OnBackKey() => OnClickClose();

    protected override IEnumerator OnOpen(UILiveArchiveMenuParam? param)
    {
        m_Param.Dispatcher.Bind(this);
        m_Header.Initialize(new UIHeaderParam { Dispatcher = m_Param.Dispatcher });
        Initialize(m_Param.LiveArchiveListResponse);
        m_CloseButton.Clicked += OnClickClose;
        m_AnimationReceiver.SetTrigger(OnAnimationEvent);
        yield return null;
    }

    /// <summary>
    /// Tells the cells to play their closing animation and doesn't wait for it.
    /// </summary>
    protected override IEnumerator OnHide()
    {
        m_Param.Dispatcher.Dispatch(Event.CloseListItem);
        yield break;
    }

    protected override IEnumerator OnClose()
    {
        m_Param.OnClose?.Invoke();
        yield return base.OnClose();
    }

    void Initialize(LiveArchiveListResponse response)
    {
        // A missing list counts as empty. UserLiveArchive stays null where the user has no entry
        // with the archive's id. Index starts at 1 because the cells compare it with the numbers
        // in the animation's events.
        m_ArchiveInfoList =
        [
            .. (response.LiveArchiveList ?? []).Select(
                (archive, i) =>
                    new LiveArchiveInfo
                    {
                        Dispatcher = m_Param.Dispatcher,
                        LiveArchive = archive,
                        UserLiveArchive = response.UserLiveArchiveList?.FirstOrDefault(own =>
                            own.LiveArchiveId == archive.LiveArchiveId
                        ),
                        Index = i + 1,
                    }
            ),
        ];
        // Passes the ids still listed, and removes the downloaded files of each entry that comes
        // back as cleared, so that save data and files go together.
        foreach (
            var gone in SaveData.I.LiveArchive.ClearUnnecessaryData(
                m_ArchiveInfoList.Select(info => info.LiveArchive.LiveArchiveId)
            )
        )
            PlayArchiveCdnLoader.RemoveFiles(gone.LiveArchiveId);
        m_ArchiveScrollView.Build(m_ArchiveInfoList, m_ListItemTemplate.Object);
        // Comes after Build, because a cell hears the dispatcher only once its UpdateData has
        // bound it.
        m_Param.Dispatcher.Dispatch(Event.InitListItem);
        m_EmptyRoot.ActiveSelf = m_ArchiveInfoList.Count == 0;
    }

    void OnAnimationEvent(string name)
    {
        // "Item_3" opens row 3, and so does "Item_3_x", since further parts are ignored. Names
        // that don't begin with "Item_" do nothing, but one whose second part is no whole number
        // makes int.Parse throw.
        if (name.Split('_') is ["Item", var index, ..])
            m_Param.Dispatcher.Dispatch(Event.OpenListItem, int.Parse(index, CultureInfo.InvariantCulture));
    }

    [EventHandler(UILivePlayConfirmDialog.Event.PlayArchive)]
    void OnPlayArchive(LiveArchiveInfo info)
    {
        var archive = info.LiveArchive;
        // Here this is the position where the user stopped, not the time that remains.
        var left = SaveData.I.LiveArchive.GetArchiveInfo(archive.LiveArchiveId).SeekTime;
        // Whoever stopped within the threshold before the end starts again from 0, so that the
        // archive doesn't end as soon as it opens. The bound is included: stopping exactly at
        // PlayTime minus the threshold also starts over.
        var isNearEnd = left >= archive.PlayTime - LiveArchiveSaveData.WatchBeginningThreshold;
        new ArchiveShowRequester().RequestArchiveShow(archive, isNearEnd ? 0 : left, m_ArchiveInfoList);
    }

    void OnClickClose() => Stacker.Pop();
}
