/*
 * Shows a profile, either the player's own or someone else's, with IsSelf choosing which parts are
 * visible and clickable. OnOpen binds the dialog to the dispatcher, fills the fields through
 * Initialize and only then runs the shared list opening. Clicks send an Event, some with data,
 * through the same dispatcher that the performer rows get; closing is the only one that also acts
 * here. When the edit dialog reports a new picture, this one stores the next price and hides the
 * old icon until the new one is applied.
 */
using System.Collections;
using Brevant.Net;
using Brevant.UI;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>A user's profile: name, picture, and how things stand with each performer.</summary>
public class UIProfileDialog : UIListAnimationCommon<UIProfileDialog.Param>
{
    public const string AssetPath = "UI/UIProfileDialog";

    /// <summary>Number of rows that fly in.</summary>
    const int FIRST_OPEN_ITEM_NUM = 6;
    const string DefaultHeader = "Textures/Common/DefalutHeader";
    const float IconLoadingScale = 0.35f;

    /// <summary>With a performer's id, the records, or the next picture's price.</summary>
    public enum Event
    {
        Ranking = 0,
        Achieve = 1,
        Record = 2,
        Header = 3,
        Edit = 4,
        Room = 5,
        Close = 6,

        /// <summary>The performer comes into the player's own room.</summary>
        AR = 7,
    }

    public class Param : UIStacker.DefaultParam
    {
        public required IDispatcher Dispatcher;
        public required UserProfile UserData;
        public required string UserId;
        public bool IsSelf;
        public bool IsDisableRanking;

        /// <summary>What the next picture of the user's own costs.</summary>
        public CommonItem? ChangeProfileImageCostItem;

        /// <summary>The player can visit rooms already.</summary>
        public bool IsOpenMyRoom;
    }

    Text m_RankText;
    Text m_CreatedAtText;
    Button m_HeaderButton;
    Button m_IconButton;
    SceneObject m_HeaderEditRoot;
    SceneObject m_RoomRoot;
    /// <summary>
    /// Exactly one of these two groups is active, chosen by IsSelf.
    /// </summary>
    SceneObject[] m_SelfRoots = [];
    SceneObject[] m_OtherRoots = [];
    UIUserIcon m_UserIcon;
    Text m_OtherName;
    UIWebRequestImage m_OtherIcon;
    ImageBundleHelper m_DefaultHeader;
    UIWebRequestImage m_WebHeader;
    SceneObject m_LiveBackdrop;
    Box m_ListRoot;
    /// <summary>
    /// This item and the next are templates: SetupActorList puts copies of them under m_ListRoot.
    /// </summary>
    UIProfileActorItem m_ActorItem;
    UIAnimationItemCommon m_ComingSoonItem;

    public string UserId => m_Param.UserId;
    public bool IsDisableRanking => m_Param.IsDisableRanking;

    protected override IEnumerator OnOpen(Param? param)
    {
        m_Param.Dispatcher.Bind(this);
        // Makes the rows first, so they have their places in the animation when the base class
        // opens.
        Initialize();
        yield return base.OnOpen(param);
    }

    void Initialize()
    {
        var user = m_Param.UserData;
        // Pads to two digits: 7 becomes "07", while 123 stays as it is.
        m_RankText.Value = user.Rank.ToString("D2");
        m_CreatedAtText.Value = user.CreatedAt.ToString("yyyy年M月d日");
        m_HeaderButton.Interactable = m_Param.IsSelf && m_Param.IsOpenMyRoom;
        m_HeaderEditRoot.ActiveSelf = m_RoomRoot.ActiveSelf = m_Param.IsOpenMyRoom;
        m_IconButton.Interactable = m_Param.IsSelf;
        foreach (var root in m_SelfRoots)
            root.ActiveSelf = m_Param.IsSelf;
        foreach (var root in m_OtherRoots)
            root.ActiveSelf = !m_Param.IsSelf;
        if (!m_Param.IsSelf)
            ShowOther(user);
        ShowHeader(user.ProfileHeaderImageUrl);
        SetupActorList(user.Pellomas ?? []);
        // Without a scene manager the comparison is null == true, so the backdrop stays off.
        m_LiveBackdrop.ActiveSelf = AppGameSceneManager.Instance?.IsCurrentScene<LiveScene>() == true;
    }

    void ShowOther(UserProfile user)
    {
        m_OtherName.Value = user.Name;
        m_OtherIcon.SetLoadingIndicatorScale(IconLoadingScale);
        m_OtherIcon.DownloadAndApplyImage(user.ProfileImageUrl ?? "");
    }

    void ShowHeader(string? url)
    {
        // Null and an empty address both count as no own header; just one of the two images is
        // shown and loaded.
        var hasOwn = !string.IsNullOrEmpty(url);
        m_DefaultHeader.Object.ActiveSelf = !hasOwn;
        m_WebHeader.Object.ActiveSelf = hasOwn;
        if (hasOwn)
            m_WebHeader.DownloadAndApplyImage(url!);
        else
            m_DefaultHeader.Load(DefaultHeader);
    }

    void SetupActorList(Pelloma[] performers)
    {
        // Places in the animation count from 1, and the coming-soon card takes the one after the
        // last performer. With 3 performers the rows get 1 to 3 and the card 4, and all four fly
        // in. With 6 the rows fill the limit, so the card gets 7 and doesn't fly in.
        for (var i = 0; i < performers.Length; i++)
        {
            var item = m_ActorItem.Copy(m_ListRoot);
            item.Initialize(performers[i], m_Param.IsSelf, m_Param.IsDisableRanking, m_Param.Dispatcher, i == 0);
            item.Object.Get<UIAnimationItemCommon>()!
                .InitAnimationItem(m_ListDispatcher, i + 1, i < FIRST_OPEN_ITEM_NUM);
        }
        m_ComingSoonItem
            .Copy(m_ListRoot)
            .InitAnimationItem(m_ListDispatcher, performers.Length + 1, performers.Length < FIRST_OPEN_ITEM_NUM);
    }

    public void OnClickRecord() => m_Param.Dispatcher.Dispatch(Event.Record, m_Param.UserData.UserGameRecord);

    public void OnClickHeader() => m_Param.Dispatcher.Dispatch(Event.Header);

    public void OnClickEdit() => m_Param.Dispatcher.Dispatch(Event.Edit, m_Param.ChangeProfileImageCostItem);

    public void OnClickRoom() => m_Param.Dispatcher.Dispatch(Event.Room);

    public void OnClickClose()
    {
        Close();
        m_Param.Dispatcher.Dispatch(Event.Close);
    }

    protected override void OnBackKey() => OnClickClose();

    /// <summary>Shows a turning sign until the new picture has loaded.</summary>
    [EventHandler(UIProfileEditDialog.Event.UserIconChanged)]
    void OnUserIconChanged(CommonItem nextCostItem)
    {
        // OnClickEdit hands this on, so the next edit starts from the new price.
        m_Param.ChangeProfileImageCostItem = nextCostItem;
        var image = m_UserIcon.Object.Get<Picture>()!;
        var sign = UIImageLoadingIndicator.Create(m_UserIcon.Transform, new UIImageLoadingIndicator.ParamIndicator());
        image.Enabled = false;
        // The download is started elsewhere; this only waits for the icon to report that it was
        // applied.
        m_UserIcon.OnApplyIcon = () =>
        {
            sign?.Object.Destroy();
            image.Enabled = true;
            // Clears itself so that a later icon doesn't try to remove the same sign again.
            m_UserIcon.OnApplyIcon = null;
        };
    }
}
