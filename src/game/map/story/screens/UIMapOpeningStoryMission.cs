/*
 * Shows a card with the picture and name of the gift given by GiftId, and reports a press through
 * the callback in the parameter. OnOpen keeps that callback in a field, so that the button and the
 * back key can share OnClick.
 */
using System.Collections;
using Brevant;
using Quorix.UGUIExtension;

public class UIMapOpeningStoryMissionParam : UIStacker.DefaultParam
{
    public int GiftId;
    public Action? OnClickButton;
}

/// <summary>A card that names the gift to make whole and to deliver.</summary>
public class UIMapOpeningStoryMission : AppStackableUI<UIMapOpeningStoryMissionParam>
{
    public const string AssetPath = "UI/UIMapOpeningStoryMission";
    const string TextFormat = "{0}\nを作ってとどける",
        IconName = "Icon";
    const int NameSize = 52;

    Button m_Button;
    ImageBundleHelper m_Gift;
    Text m_Text;
    Action? m_OnClickButton;

    public override UITransitionBase? GetTransition() => Object.Get<UITransitionMoveAlphaFade>();

    protected override IEnumerator OnOpen(UIMapOpeningStoryMissionParam? param)
    {
        // The parameter is required, and a null one throws here. A null callback is allowed and
        // makes a press do nothing.
        m_OnClickButton = param!.OnClickButton;
        m_Button.Clicked += OnClick;
        m_Gift.Load(AssetPathUtility.GetGiftPath(param.GiftId), IconName);
        // The name stands in a line of its own, as a heading.
        var name = $"<size={NameSize}>{MasterDataManager.I.FindGiftItem(param.GiftId)?.Name}</size>";
        m_Text.Value = string.Format(TextFormat, name);
        yield break;
    }

    void OnClick() => m_OnClickButton?.Invoke();

    protected override void OnBackKey() => OnClick();
}
