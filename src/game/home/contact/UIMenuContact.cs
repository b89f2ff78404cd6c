/*
 * Lets the player choose a type and perhaps a category, shows the rows that belong to them, and
 * unlocks the button when those rows are valid. Each change of a choice ends in Ask, which stores
 * the wanted rows, shows or hides them and checks the button again; each change of a text is
 * stored in the form first and then checked. The button doesn't send: it copies the wanted entries
 * into a new form and pushes the confirm screen, whose callback comes back here and goes on to the
 * opener.
 */
using System.Collections;
using Brevant.Net;
using Quorix.UGUIExtension;
using static Brevant.Net.SendContactForm;

namespace Brevant;

public class UIMenuContactParam : UIStacker.DefaultParam
{
    public required Action<SendContactForm> OnClickSend;
}

/// <summary>A letter to the makers. What it asks for depends on what it is about.</summary>
public class UIMenuContact : AppStackableUI<UIMenuContactParam>
{
    public const string AssetPath = "UI/UIMenuContact";

    ScrollArea m_ScrollRect;
    Button m_DecideButton;
    InputFieldSet[] m_InputFieldSets;
    UIMenuContactPullDownMenuContent m_ContactTypeContent;
    UIMenuContactPullDownMenuContent m_ContactCategoryContent;
    Text m_DescriptionText;

    /// <summary>
    /// Keeps what was typed even when another type hides the row, so the text is still there if the
    /// player switches back.
    /// </summary>
    readonly SendContactForm m_SendContactForm = new();
    /// <summary>
    /// In the same order as the texts in the category pull-down, since its SelectId is used as an
    /// index here.
    /// </summary>
    ContactCategory[] m_PullDownContactCategory = [];
    /// <summary>
    /// The rows now asked for, with the type itself in front. Rows that may stay blank are in it
    /// too; the form's IsInputContents lets them pass.
    /// </summary>
    ContentsType[] m_RequiredContents = [];

    /// <summary>
    /// Set before the opener's callback runs, so that GetTransition already gives null if the
    /// callback closes this screen.
    /// </summary>
    bool m_IsSend;

    ContactType? SelectedType => m_ContactTypeContent.SelectId is >= 0 and var id ? ContactTypes[id] : null;

    /// <summary>The form is gone at once when the letter is on its way.</summary>
    public override UITransitionBase? GetTransition() => m_IsSend ? null : Object.Get<UITransitionBase>();

    protected override IEnumerator OnOpen(UIMenuContactParam? param)
    {
        var unselected = MessageDataManager.I.GetMessage(MessageId.CommonData.ContactUIDropDownUnselectedText);
        m_ContactTypeContent.Setup(
            [.. ContactTypes.Select(GetContactTypeName)],
            unselected,
            -1,
            ChangeContactType,
            Stacker
        );
        m_ContactCategoryContent.Setup([], unselected, -1, ChangeContactCategory, Stacker);
        foreach (var row in m_InputFieldSets)
            row.Setup(OnChangeInputField, m_SendContactForm.IsInputContents);
        // Nothing is chosen yet, so this first run hides the rows, shows the description for no
        // type and locks the button.
        ChangeContactType();
        yield break;
    }

    void ChangeContactType()
    {
        m_PullDownContactCategory = [];
        if (SelectedType is { } type)
        {
            m_SendContactForm.ContactType = type;
            m_PullDownContactCategory = ContactCategoryDic[type];
        }
        // Reset makes no callback, so the rows must be set by the Ask below. An old category can't
        // survive a change of type, where its index would point into another list.
        m_ContactCategoryContent.Reset([.. m_PullDownContactCategory.Select(GetContactCategoryName)], -1);
        m_DescriptionText.Value = GetContactTypeDescription(SelectedType);
        Ask(SelectedType is { } chosen ? ContentsOf(chosen) : []);
    }

    void ChangeContactCategory()
    {
        if (m_ContactCategoryContent.SelectId < 0)
            return;
        m_SendContactForm.ContactCategory = m_PullDownContactCategory[m_ContactCategoryContent.SelectId];
        Ask(ContentsOf(m_SendContactForm.ContactCategory));
    }

    void Ask(ContentsType[] contents)
    {
        // ContactType is put in front even when contents is empty; otherwise All would be true for
        // an empty list and the button would open with nothing chosen.
        m_RequiredContents = [ContentsType.ContactType, .. contents];
        m_ContactCategoryContent.Object.ActiveSelf = contents.Contains(ContentsType.ContactCategory);
        foreach (var row in m_InputFieldSets)
            row.Object.ActiveSelf = contents.Contains(row.Type);
        m_ScrollRect.Place = Vector2.One;
        SetEnableDecideButton();
    }

    void OnChangeInputField(ContentsType type, string text)
    {
        // The text must be stored before the check, which reads it from the form. InputFieldSet
        // relies on this too when it decides on its warning right after this callback.
        m_SendContactForm.SetContentText(type, text);
        SetEnableDecideButton();
    }

    /// <summary>
    /// For GoldNotReflected this asks for both choices, a well-formed mail address, and a purchase
    /// date and text that aren't blank.
    /// </summary>
    void SetEnableDecideButton() => m_DecideButton.Interactable = m_RequiredContents.All(IsInputContents);

    bool IsInputContents(ContentsType type) =>
        type switch
        {
            ContentsType.ContactType => m_ContactTypeContent.SelectId >= 0,
            ContentsType.ContactCategory => m_ContactCategoryContent.SelectId >= 0,
            _ => m_SendContactForm.IsInputContents(type),
        };

    /// <summary>The letter is shown once more before it goes, with nothing but what was asked for.</summary>
    public void OnClickDecide()
    {
        // A new form keeps out texts from rows that are now hidden, such as a company name typed
        // before the type was changed.
        var form = new SendContactForm
        {
            ContactType = m_SendContactForm.ContactType,
            OsVersion = Device.System,
            ModelName = Device.Model,
            AppVersion = Device.Version,
        };
        // The type and category entries pass through here without effect, as they have no text
        // field; that is why both are set separately.
        foreach (var type in m_RequiredContents)
            form.SetContentText(type, m_SendContactForm.GetContentText(type));
        var hasCategory = m_RequiredContents.Contains(ContentsType.ContactCategory);
        if (hasCategory)
            form.ContactCategory = m_SendContactForm.ContactCategory;
        Stacker.Push<UIMenuContactConfirm>(
            UIMenuContactConfirm.AssetPath,
            new UIMenuContactConfirmParam
            {
                ContactTypeName = GetContactTypeName(form.ContactType),
                ContactCategoryName = hasCategory ? GetContactCategoryName(form.ContactCategory) : "",
                SendContactForm = form,
                OnClickSend = () => OnClickSend(form),
            }
        );
    }

    void OnClickSend(SendContactForm form)
    {
        m_IsSend = true;
        m_Param.OnClickSend(form);
    }

    /// <summary>What was written isn't thrown away unasked.</summary>
    public void OnClickBack()
    {
        // Looks at the rows whether shown or hidden, so a text left under another type also brings
        // up the question. Choices in the pull-downs don't count.
        if (m_InputFieldSets.All(row => m_SendContactForm.GetContentText(row.Type) == ""))
            Stacker.Pop();
        else
            UIManager.I.OpenYesNoDialog("", MessageId.CommonData.ContactDiscardConfirmMessage, () => Stacker.Pop());
    }

    protected override void OnBackKey() => OnClickBack();
}
