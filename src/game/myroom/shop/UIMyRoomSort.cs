/*
 * Holds the player's choice of sorting, themes and colour while the dialog is open. OnOpen copies
 * the choice from the param and builds the cells, and the click methods change only these copies.
 * A subclass names the captions, may add its own setup in OnInitialize, and calls Fill from
 * OnClickClose to get the result. Fill compares the copies with OriginParam, which must therefore
 * stay as it came.
 */
using System.Collections;
using Brevant.Net;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>How a list of furniture is sorted, and of which themes and colour it shall be. It tells the choices when it closes.</summary>
public abstract class UIMyRoomSort<T> : AppStackableUI<T>
    where T : UIMyRoomSort<T>.BaseParam
{
    /// <summary>What the player changed, in the result.</summary>
    public const int FlagSort = 1,
        FlagBuyFilter = 2,
        FlagThemeFilter = 4,
        FlagNewFilter = 8;
    const int ThemeCells = 24,
        ColorCells = 12;

    public class BaseParam : UIStacker.DefaultParam
    {
        /// <summary>
        /// Colours and other themes come mixed; OnOpen parts them by Type.
        /// </summary>
        public MyRoomTheme[] ThemeList = [];
        public List<int> ThemeFilter = [];
        public int ThemeColorFilter;
        public int SortCondition;
    }

    public class BaseResult
    {
        public int SortCondition;
        public List<int> ThemeFilter = [];
        public int ThemeColorFilter;
        /// <summary>
        /// A sum of the Flag bits; 0 means that nothing was changed.
        /// </summary>
        public int ChangeFlag;
    }

    ScrollView m_themeScrollView;
    ScrollView m_themeColorScrollView;
    SceneObject m_themeCell;
    SceneObject m_themeColorCell;
    Control m_resetButton;
    UISelectItem[] m_conditionList = [];

    readonly List<UISelectItem.CellInfo> m_themeList = [];
    readonly List<UIMyRoomColorFilterItem.CellInfo> m_themeColorList = [];

    [NonSerialized]
    protected T OriginParam;
    protected int SortCondition { get; private set; }
    protected List<int> ThemeFilter { get; private set; } = [];
    protected int ThemeColorFilter { get; private set; }

    protected abstract string[] SortConditionCaption { get; }

    protected override IEnumerator OnOpen(T? param)
    {
        OriginParam = param!;
        // A button's index becomes its ID, and the ID becomes the SortCondition. There must be at
        // least as many captions as buttons.
        for (var i = 0; i < m_conditionList.Length; i++)
            m_conditionList[i].Setup(SortConditionCaption[i], i);
        ApplySortCondition(OriginParam.SortCondition);
        // A copy, because taps add and remove in place. On the param's own list Fill would find no
        // difference.
        ThemeFilter = [.. OriginParam.ThemeFilter];
        ThemeColorFilter = OriginParam.ThemeColorFilter;
        // Colours get a list of their own since only one can be active, while ThemeFilter holds
        // several themes.
        foreach (var theme in OriginParam.ThemeList)
            if (theme.Type == MyRoomThemeType.Color)
                m_themeColorList.Add(new() { Data = theme, IsActive = theme.MyRoomThemeId == ThemeColorFilter });
            else
                m_themeList.Add(
                    new()
                    {
                        ID = theme.MyRoomThemeId,
                        Caption = theme.Name,
                        IsActive = ThemeFilter.Contains(theme.MyRoomThemeId),
                    }
                );
        m_themeScrollView.Build(m_themeList, m_themeCell, ThemeCells);
        m_themeColorScrollView.Build(m_themeColorList, m_themeColorCell, ColorCells);
        ApplyFilterResetButton();
        // Comes last, so a subclass finds the choices and cells ready.
        OnInitialize();
        yield break;
    }

    protected virtual void OnInitialize() { }

    public void OnClickSortConditionItem(UISelectItem button) => ApplySortCondition(button.ID);

    /// <summary>
    /// Exactly the button whose ID equals the condition becomes active, the others are switched
    /// off.
    /// </summary>
    void ApplySortCondition(int condition)
    {
        SortCondition = condition;
        foreach (var button in m_conditionList)
            button.SetButtonActive(button.ID == condition);
    }

    /// <summary>Several themes may be on.</summary>
    public void OnClickThemeFilterItem(UISelectItem cell)
    {
        var info = cell.Info!;
        // Remove tells whether the theme was on. With [3, 5], a tap on 5 removes it and makes the
        // cell inactive; the next tap finds nothing to remove, so the cell becomes active and 5 is
        // added again.
        info.IsActive = !ThemeFilter.Remove(info.ID);
        if (info.IsActive)
            ThemeFilter.Add(info.ID);
        ApplyFilterResetButton();
    }

    /// <summary>One colour at most.</summary>
    public void OnClickColorFilterItem(UIMyRoomColorFilterItem cell)
    {
        var id = cell.Info!.Data.MyRoomThemeId;
        // A tap on the chosen colour takes it away, as 0 means none.
        ThemeColorFilter = id == ThemeColorFilter ? 0 : id;
        ShowColor();
    }

    void ShowColor()
    {
        // Goes through all colours, so the one chosen before is switched off too.
        foreach (var info in m_themeColorList)
            info.IsActive = info.Data.MyRoomThemeId == ThemeColorFilter;
        ApplyFilterResetButton();
    }

    public void OnClickReset()
    {
        ThemeFilter.Clear();
        foreach (var info in m_themeList)
            info.IsActive = false;
        // Must be 0 before ShowColor, which derives both the cells and the reset button from it.
        ThemeColorFilter = 0;
        ShowColor();
    }

    /// <summary>A theme that was chosen once may not exist any more.</summary>
    void ApplyFilterResetButton() => m_resetButton.Interactable = ThemeFilter.Count > 0 || ThemeColorFilter != 0;

    /// <summary>
    /// Gives back the same object in its own type, so that a subclass can add more fields and flags
    /// before it dispatches.
    /// </summary>
    protected TResult Fill<TResult>(TResult result)
        where TResult : BaseResult
    {
        result.SortCondition = SortCondition;
        // The list itself is handed over, not a copy.
        result.ThemeFilter = ThemeFilter;
        result.ThemeColorFilter = ThemeColorFilter;
        if (SortCondition != OriginParam.SortCondition)
            result.ChangeFlag |= FlagSort;
        // Themes are compared as sets: [3, 5] and [5, 3] count as the same, so switching a theme
        // off and on again is no change. The colour shares this flag with the themes.
        if (
            ThemeColorFilter != OriginParam.ThemeColorFilter
            || !ThemeFilter.ToHashSet().SetEquals(OriginParam.ThemeFilter)
        )
            result.ChangeFlag |= FlagThemeFilter;
        return result;
    }

    public abstract void OnClickClose();

    protected override void OnBackKey() => OnClickClose();
}
