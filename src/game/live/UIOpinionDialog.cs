/*
 * Collects a star rating and a comment and sends them to the server when the viewer leaves a live.
 * OnOpen wires the stars and the text field; both lead to ShowSend, which decides whether the yes
 * button can be pressed. Yes and no both go through Send, and the base dialog's own handling of
 * the click waits for the answer.
 */
using System.Collections;
using Brevant.Net;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>Asks a leaving viewer for a rating in stars and an optional comment.</summary>
public class UIOpinionDialog : UIDialogBase
{
    public const string AssetPath = "UI/UIOpinionDialog";

    TextInput m_Input;
    SceneObject m_PlaceHolderIcon;
    ImageBundleHelper m_PellomaImage;

    /// <summary>The star buttons, from the worst rating to the best.</summary>
    Button[] m_Stars = [];
    SceneObject[] m_ActiveStars = [];

    [NonSerialized]
    InputFieldKeepText? m_InputKeep;
    int m_StarCount,
        liveId;

    public override UITransitionBase? GetTransition() => Object.Get<UITransitionBase>();

    protected override IEnumerator OnOpen(DialogParam? param)
    {
        var opinion = (OpinionDialogParam)param!;
        liveId = opinion.LiveId;
        // Made once and kept when the dialog opens again.
        m_InputKeep ??= new InputFieldKeepText(m_Input);
        m_PellomaImage.Load(PellomaUtil.GetTexturePath(opinion.PellomaId, "liveReview_chara"));
        SoundManager.I.PlaySe(SoundId.SE.NoticePopupWindow);
        for (var i = 0; i < m_Stars.Length; i++)
        {
            // Each handler needs its own copy, as the loop's i has moved on by the time of a tap.
            var index = i;
            m_Stars[i].Clicked += () => OnClickStar(index);
        }
        m_Input.Changed += words =>
        {
            m_PlaceHolderIcon.ActiveSelf = words == "";
            ShowSend();
        };
        // Starts without a rating, and through ShowSend also sets the first state of the yes
        // button.
        ShowStars(0);
        return base.OnOpen(param);
    }

    /// <summary>Clears the rating when the only lit star is tapped.</summary>
    void OnClickStar(int index) => ShowStars(m_StarCount == 1 && index == 0 ? 0 : index + 1);

    /// <summary>
    /// A tap on index 2 arrives here as count 3 and lights the indexes 0 to 2.
    /// </summary>
    void ShowStars(int count)
    {
        m_StarCount = count;
        for (var i = 0; i < m_ActiveStars.Length; i++)
            m_ActiveStars[i].ActiveSelf = i < count;
        ShowSend();
    }

    /// <summary>An opinion has a star or a word.</summary>
    void ShowSend() => YesButton!.Interactable = m_StarCount > 0 || m_Input.Value.Length > 0;

    public override void OnClickYes() => Send(m_StarCount, m_Input.Value, base.OnClickYes);

    /// <summary>
    /// Declining sends a request too, with zero stars and an empty comment, whatever was entered.
    /// </summary>
    public override void OnClickNo() => Send(0, "", base.OnClickNo);

    void Send(int stars, string comment, Action onSent)
    {
        var api = new LiveSendOpinionApi
        {
            Param =
            {
                LiveId = liveId,
                StarCount = stars,
                Comment = comment,
            },
        };
        // The base click handler runs only after the request has succeeded.
        api.OnSuccess += _ => onSent();
        NetworkManager.I.Request(api);
    }
}
