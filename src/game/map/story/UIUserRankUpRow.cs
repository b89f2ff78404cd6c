/// A line of the new rank: what, and how much of it.
public class UIUserRankUpRow : Component
{
    Text m_NameText;
    Text m_AmountText;

    public void Show(string name, string amount) => (m_NameText.Value, m_AmountText.Value) = (name, amount);
}
