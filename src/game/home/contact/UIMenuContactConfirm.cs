/*
 * Shows a finished form read-only and leaves the sending to its opener. Opening fills one text per
 * ContentsType value and hides the blank ones; after that the screen either calls OnClickSend or
 * pops itself, which leaves the form screen beneath as it was.
 */
using System.Collections;
using Brevant.Net;
using Quorix.UGUIExtension;
using static Brevant.Net.SendContactForm;

namespace Brevant;

public class UIMenuContactConfirmParam : UIStacker.DefaultParam
{
    public required string ContactTypeName;
    public required string ContactCategoryName;
    public required SendContactForm SendContactForm;
    public required Action OnClickSend;
}

/// <summary>A letter to the makers as it will be sent.</summary>
public class UIMenuContactConfirm : AppStackableUI<UIMenuContactConfirmParam>
{
    public const string AssetPath = "UI/UIMenuContactConfirm";

    /// <summary>Both by `ContentsType`.</summary>
    SceneObject[] m_ContentsRoots;
    Text[] m_ContentsTexts;

    protected override IEnumerator OnOpen(UIMenuContactConfirmParam? param)
    {
        // The index is the enum's number, so both arrays must follow its order, and the texts must
        // be at least as many as the roots.
        for (var i = 0; i < m_ContentsRoots.Length; i++)
        {
            m_ContentsTexts[i].Value = (ContentsType)i switch
            {
                ContentsType.ContactType => m_Param.ContactTypeName,
                ContentsType.ContactCategory => m_Param.ContactCategoryName,
                var type => m_Param.SendContactForm.GetContentText(type),
            };
            // Blank covers both a row that wasn't asked for and an optional one left empty.
            m_ContentsRoots[i].ActiveSelf = m_ContentsTexts[i].Value != "";
        }
        yield break;
    }

    public void OnClickSend() => m_Param.OnClickSend();

    public void OnClickBack() => Stacker.Pop();

    protected override void OnBackKey() => OnClickBack();
}
