/*
 * Tells the user why a live is closed to him, with sad icons of its performers. The Type in Param
 * picks both the prefab path and the message, so one class serves three prefabs. OnOpen fills in
 * icons and header; the OK button and the back key both end in OnClickOk, which closes the dialog
 * and runs the optional OnClose action.
 */
using System.Collections;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>Tells the user that he can't enter a live, with a picture of its sorry performers.</summary>
public class UIUnauthorizedLiveDialog : AppStackableUI<UIUnauthorizedLiveDialog.Param>
{
    public const string AssetPath_Private = "UI/UIUnauthorizedLiveDialog_Private",
        AssetPath_Limited = "UI/UIUnauthorizedLiveDialog_Limited",
        AssetPath_Emargency = "UI/UIUnauthorizedLiveDialog_EmergencyStop";
    const int MaxIconCount = 3;

    /// <summary>Why the user can't come in: the live is for others, it takes a ticket, or it had to be stopped.</summary>
    public enum Type
    {
        Private = 0,
        Limited = 1,
        Emargency = 2,
    }

    public class Param : UIStacker.DefaultParam
    {
        public Type Type;
        public int[] PellomaIds = [];
        public Action? OnClose;

        /// <summary>
        /// The fallback arm covers Private here but Emargency in MsgId, so a new Type needs its own
        /// arm in both.
        /// </summary>
        public string AssetPath =>
            Type switch
            {
                Type.Emargency => AssetPath_Emargency,
                Type.Limited => AssetPath_Limited,
                _ => AssetPath_Private,
            };

        public MessageId.CommonData MsgId =>
            Type switch
            {
                Type.Private => MessageId.CommonData.UnauthorizedLivePrivate,
                Type.Limited => MessageId.CommonData.UnauthorizedLiveLimited,
                _ => MessageId.CommonData.UnauthorizedLiveEmergencyStop,
            };
    }

    Box m_IconRoot;
    Button m_OkButton;
    Text? m_HeaderText;
    Action? m_OnClose;

    protected override void OnBackKey() => OnClickOk();

    protected override IEnumerator OnOpen(Param? param)
    {
        m_OnClose = param!.OnClose;
        // Of five ids the first three get an icon; an empty array gives none.
        foreach (var id in param.PellomaIds.Take(MaxIconCount))
            UILiveMenuSadIcon.Create(m_IconRoot, id);
        m_OkButton.Clicked += OnClickOk;
        // Next becomes the argument of the message: the start time of the earliest live that
        // begins after now, or an invitation to come again if there is none. Lives without a start
        // time drop out, since a comparison with null is false.
        if (m_HeaderText.Exists())
            m_HeaderText.Value = MessageDataManager.I.GetMessage(param.MsgId, Next);
        yield break;
    }

    /// <summary>When the doors open again.</summary>
    static string Next =>
        (MasterDataManager.I.Lives ?? [])
            .Where(live => live.OnAirScheduleStartAt > TimeManager.I.CurrentTime)
            .MinBy(live => live.OnAirScheduleStartAt)
            is { } next
            ? $"つぎのライブは、{next.GetLiveScheduleStartTime("H:mm")}からです。"
            : "また、あそびにきてね！";

    /// <summary>
    /// The dialog is popped before the action runs, so the action can open another one without
    /// losing it. Clearing the field keeps the action from running twice.
    /// </summary>
    void OnClickOk()
    {
        Stacker.Pop();
        m_OnClose?.Invoke();
        m_OnClose = null;
    }
}

/// <summary>A performer of that live.</summary>
public class UILiveMenuSadIcon : Component
{
    public const string AssetPath = "UI/UILiveMenuSadIcon";
    const string SadIconPath = "IconSad";

    ImageBundleHelper m_IconHelper;

    /// <summary>
    /// Copies the prefab below the parent, then loads the image whose path is built from the
    /// performer's id.
    /// </summary>
    public static UILiveMenuSadIcon Create(Transform parent, int pellomaId)
    {
        var icon = BuiltIn.Load<UILiveMenuSadIcon>(AssetPath)!.Copy(parent);
        icon.m_IconHelper.Load(PellomaUtil.GetTexturePath(pellomaId, SadIconPath));
        return icon;
    }
}
