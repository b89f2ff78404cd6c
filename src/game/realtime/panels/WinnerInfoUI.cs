/*
 * Holds one side's icon and name for ResultUI, which switches it.
 */
namespace Brevant.Realtime.OneOnOne;

public sealed class WinnerInfoUI : OneOnOnePanel
{
    Image m_Icon;
    Text m_WinnerName;

    public void Set(Sprite? icon, string winnerName) => Fill(m_Icon, m_WinnerName, icon, winnerName);
}
