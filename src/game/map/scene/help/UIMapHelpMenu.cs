/*
 * Shows the topics of the help and passes each choice as an Event to the dispatcher that came with
 * the opening parameter. OnOpen must have run before OnClick, which relies on that dispatcher; the
 * back key takes the same path as the close button.
 */
using System.Collections;
using Brevant;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

/// <summary>What the player can look up about the town.</summary>
public class UIMapHelpMenu : AppStackableUI<UIMapHelpMenuParam>
{
    public const string AssetPath = "UI/UIMapHelpMenu";

    /// <summary>The menu that also has quests, for who has done one.</summary>
    public const string AssetPathForClearedQuestTutorial = "UI/UIMapHelpMenuForClearedQuestTutorial";

    /// <summary>
    /// The numbers match HelpType only up to Fishing: 8 is Other here but Room there, so don't cast
    /// one to the other.
    /// </summary>
    public enum Event
    {
        OnClickRule = 0,
        OnClickStamina = 1,
        OnClickShooting = 2,
        OnClickLeg = 3,
        OnClickOtherParts = 4,
        OnClickMinimap = 5,
        OnClickQuest = 6,
        OnClickFishing = 7,
        OnClickOther = 8,
        OnClickClose = 9,
    }

    [NonSerialized]
    IDispatcher? m_Dispatcher;

    protected override IEnumerator OnOpen(UIMapHelpMenuParam? param)
    {
        m_Dispatcher = param!.Dispatcher;
        yield break;
    }

    public void OnClick(Event topic) => m_Dispatcher!.Dispatch(topic);

    protected override void OnBackKey() => OnClick(Event.OnClickClose);
}

public class UIMapHelpMenuParam : UIStacker.DefaultParam
{
    public IDispatcher Dispatcher;
}
