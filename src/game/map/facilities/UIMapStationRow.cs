/*
 * Shows a destination's name, prefecture and fare, and passes that same destination to the
 * callback on a click. Setup adds a click handler whenever it runs, so call it once per row.
 */
using Brevant;
using Brevant.Net;

/// A line of the station's board.
public class UIMapStationRow : Component
{
    Button m_Button;
    Text m_NameText;
    Text m_PlaceText;
    Text m_FareText;

    public void Setup(Transportation to, bool isAffordable, Action<Transportation> onClick)
    {
        m_NameText.Value = to.Name;
        m_PlaceText.Value = to.PrefectureName;
        m_FareText.Value = to.Fare.ToString("N0");
        m_Button.Interactable = isAffordable;
        m_Button.Clicked += () => onClick(to);
    }
}
