/*
 * Shows one page of explanation at a time, chosen by the step in the Description event.
 * GetAssetPath picks the layout before the UI exists. OnOpenImpl then prepares and hides the
 * pages, and StartDescription fills one and shows it. How a page uses the message and its values
 * is up to its SetDescription.
 */
using System.Collections;
using Brevant.Net;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>Panels that explain a live, one at a time.</summary>
public class LpgTitleUI : LiveGameStackableUI<LiveGameStackableUI.DefaultParam>, IUILiveBackButton
{
    const string BingoAssetPath = "UI/LpgTitle/UILpgTitleBingo",
        CommonAssetPath = "UI/LpgTitle/UILpgTitleCommon";

    Box m_RootObject;
    Sprite m_LogoSprite;

    /// <summary>The pages of the explanation, by its steps.</summary>
    LpgTitleDescriptionUI[] m_Descriptions;

    /// <summary>`Step` counts from 1.</summary>
    public record DescriptionParam(int Step, MessageId.LiveData MessageId, string[] Params);

    public Transform GameUIRoot => m_RootObject;
    /// <summary>
    /// Null here; the pages bring their own close buttons, which SetUp wires.
    /// </summary>
    public Button CloseButton => null!;
    public string LogoIcon => "Icon_Lpg";

    public static string GetAssetPath(LiveRuleType rule) =>
        rule is LiveRuleType.Bingo or LiveRuleType.BingoOrLivePoint or LiveRuleType.BingoWithReward
            ? BingoAssetPath
            : CommonAssetPath;

    protected override IEnumerator OnOpenImpl(LiveGameStackableUI.DefaultParam? param)
    {
        // Closing a page turns the live's back button on again. SetUp also hides the page, so
        // nothing shows before the first description.
        foreach (var panel in m_Descriptions)
            panel.SetUp(m_LogoSprite, () => Dispatcher?.Dispatch(UILiveBackButton.ReceiveEvent.SetActive, true));
        yield break;
    }

    [EventHandler(LpgTitleService.Event.Description)]
    void StartDescription(DescriptionParam param)
    {
        // With three pages, steps 1 to 3 map to indexes 0 to 2; 0 or 4 leaves the present page as
        // it is.
        if (param.Step < 1 || param.Step > m_Descriptions.Length)
            return;
        // Filled before it is switched on, so old text isn't seen. The loop then hides the others.
        m_Descriptions[param.Step - 1].SetDescription(param.MessageId, param.Params);
        for (var i = 0; i < m_Descriptions.Length; i++)
            m_Descriptions[i].Object.ActiveSelf = i == param.Step - 1;
    }
}

/// <summary>One page of the explanation.</summary>
public abstract class LpgTitleDescriptionUI : Component
{
    Image m_LogoSprite;
    Button m_CloseButton;

    /// <summary>
    /// Call it once for each page: the handler is added, not replaced, so a second call would make
    /// `fold` run twice.
    /// </summary>
    public void SetUp(Sprite logo, Action fold)
    {
        m_LogoSprite.Sprite = logo;
        m_CloseButton.Clicked += fold;
        Object.ActiveSelf = false;
    }

    public abstract void SetDescription(MessageId.LiveData messageId, string[] descParams);
}

public class LpgTitleCommonRuleUI : LpgTitleDescriptionUI
{
    Text m_RuleText;

    /// <summary>
    /// Messages hold line breaks as written-out backslash codes. The longer code is replaced first;
    /// the other way round, "a\r\nb" would keep a visible "\r" before the break.
    /// </summary>
    public override void SetDescription(MessageId.LiveData messageId, string[] descParams) =>
        m_RuleText.Value = MessageDataManager
            .I.GetMessage(messageId, [.. descParams])
            .Replace("\\r\\n", "\n")
            .Replace("\\n", "\n");
}

/// <summary>Explains how many points each bingo card takes.</summary>
public class LpgTitleBingoCardUI : LpgTitleDescriptionUI
{
    Text m_BronzeP,
        m_SiliverP,
        m_GoldP,
        m_PlatinumP;

    /// <summary>
    /// The values alone fill the texts, from bronze to platinum; the message id isn't used. ["10",
    /// "20"] sets the first two and empties the others, which clears values from an earlier call.
    /// </summary>
    public override void SetDescription(MessageId.LiveData messageId, string[] descParams)
    {
        Text[] points = [m_BronzeP, m_SiliverP, m_GoldP, m_PlatinumP];
        for (var i = 0; i < points.Length; i++)
            points[i].Value = descParams.ElementAtOrDefault(i) ?? "";
    }
}
