/*
 * Shows a rarity on one of several badges: Set turns the number into a grade, then switches on the
 * badges of that grade and off the others.
 */
namespace Brevant;

/// <summary>How rare a yell is, as a number on a badge of three kinds.</summary>
public class UIGiftRarityIcon : Component
{
    public enum Grade
    {
        Standard = 0,
        Silver = 1,
        Gold = 2,
    }

    [Serializable]
    public class RaritySet
    {
        Grade m_Grade;
        SceneObject m_Root;
        Text m_Number;

        public Grade Grade => m_Grade;
        public SceneObject Root => m_Root;
        public Text Number => m_Number;
    }

    RaritySet[] m_RaritySets = [];
    SceneObject m_Root;

    /// <summary>
    /// Rarity 1 gives Standard, 2 and 3 give Silver, 4 and above give Gold.
    /// </summary>
    public static Grade GetGrade(int rarity) =>
        rarity < 2 ? Grade.Standard
        : rarity < 4 ? Grade.Silver
        : Grade.Gold;

    public void Show() => m_Root.ActiveSelf = true;

    public void Hide() => m_Root.ActiveSelf = false;

    public void Set(int rarity)
    {
        Show();
        var grade = GetGrade(rarity);
        // Without a set for this grade the badges stay as they were, though the root is already
        // showing.
        if (Array.Find(m_RaritySets, set => set.Grade == grade) is not { } shown)
            return;
        foreach (var set in m_RaritySets)
            set.Root.ActiveSelf = set.Grade == grade;
        shown.Number.Value = rarity.ToString();
    }
}
