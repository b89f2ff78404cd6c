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
        IconPath = "GiftIcon/{0}",
        IconName = "Icon";

    Button m_Button;
    ImageBundleHelper m_Gift;
    Text m_Text;
    Action? m_OnClickButton;

    public override UITransitionBase? GetTransition() => Object.Get<UITransitionMoveAlphaFade>();

    protected override IEnumerator OnOpen(UIMapOpeningStoryMissionParam? param)
    {
        m_OnClickButton = param!.OnClickButton;
        m_Button.Clicked += OnClick;
        m_Gift.Load(string.Format(IconPath, param.GiftId), IconName);
        m_Text.Value = string.Format(TextFormat, MasterDataManager.I.FindGiftItem(param.GiftId)?.Name);
        yield break;
    }

    void OnClick() => m_OnClickButton?.Invoke();

    protected override void OnBackKey() => OnClick();
}
