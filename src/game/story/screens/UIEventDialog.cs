/*
 * Builds a question screen with one button for each entry of ButtonText and passes the pressed
 * index to param.OnClick. OnOpen fills the name plate, name and title, then copies one template
 * per answer. Each button keeps the callback it was given, so a press goes straight from
 * UIEventDialogButton to the caller's handlers.
 */
using System.Collections;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>What somebody in a story asks, or says with a button below it. It takes one answer.</summary>
public class UIEventDialog : AppStackableUI<UIEventDialogParam>
{
    public const string AssetPath = "UI/UIEventDialog";

    /// <summary>The template depends on the button's position.</summary>
    const string ButtonPath = "UI/UIEventDialogButton{0:D2}";

    AtlasBundleHelper m_CharaPlate;
    Text m_CharaName;
    Text m_Title;
    Box m_ButtonRoot;

    [NonSerialized]
    readonly List<UIEventDialogButton> m_ButtonList = [];

    protected override IEnumerator OnOpen(UIEventDialogParam? param)
    {
        if (param is null)
            yield break;
        m_CharaPlate.Object.ActiveSelf = param.CharaName != "";
        if (param.CharaName != "")
            m_CharaPlate.Load(AtlasType.Tutorial, param.TalkData?.GetNamePlate(param.Chara) ?? "");
        m_CharaName.Value = param.CharaName;
        m_Title.Value = param.Title;
        // Without a material for this speaker the title keeps the one it has.
        if (param.TalkData?.GetTextMeshMaterial(param.Chara) is { } look)
            m_Title.Material = AppTextManager.GetTMPFontMaterial(look) ?? m_Title.Material;
        // Must come before the loop: delegates are immutable, so Init receives the handlers as
        // they stand at that moment. Being appended last, this one locks the whole row after the
        // caller's own handlers have run.
        param.OnClick += _ => m_ButtonList.ForEach(button => button.SetInteractable(false));
        for (var i = 0; i < param.ButtonText.Length; i++)
        {
            // Templates count from 1 but answers from 0: the first button loads
            // "UI/UIEventDialogButton01" and reports 0.
            var template = BuiltIn.Load<UIEventDialogButton>(string.Format(ButtonPath, i + 1))!;
            var button = template.Copy(m_ButtonRoot);
            button.Init(i, param.ButtonText[i], param.OnClick);
            m_ButtonList.Add(button);
        }
    }

    /// <summary>The back key is no answer.</summary>
    protected override void OnBackKey() { }
}

public class UIEventDialogParam : UIStacker.DefaultParam
{
    public string Chara = "";
    public string Title = "";
    public string[] ButtonText = [];

    /// <summary>Called with the button's place.</summary>
    public Action<int>? OnClick;
    public TalkData? TalkData;
    public string CharaName = "";
}

public class UIEventDialogButton : Component
{
    Button m_Button;
    Text m_Text;
    Action<int>? m_OnClick;
    int m_Idx;

    public void Init(int idx, string text, Action<int>? onClick)
    {
        m_Idx = idx;
        m_OnClick = onClick;
        m_Text.Value = text;
        m_Button.Clicked += OnClickButton;
    }

    /// <summary>Tells only the first press.</summary>
    public void OnClickButton()
    {
        // Cleared before the call, so a press that arrives during the callback finds null and
        // reports nothing.
        var onClick = m_OnClick;
        m_OnClick = null;
        onClick?.Invoke(m_Idx);
    }

    public void SetInteractable(bool isInteractable) => m_Button.Interactable = isInteractable;
}
