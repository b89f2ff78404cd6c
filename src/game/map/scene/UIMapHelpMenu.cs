/// <summary>
/// Declares only the click events of the map's help menu, numbered from 0 to 9.
/// </summary>
public class UIMapHelpMenu
{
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
}
