/*
 * Lets the player pick a pattern and paint up to six colour entries from a palette. Clicks don't
 * repaint the entries directly: they go out as events, and OnChangeColor brings the result back to
 * entries and bottles. A new pattern is loaded first, then its colours are sent, and only then is
 * it put on. m_PatternLoad holds the latest request, so that late answers to earlier ones are
 * dropped. Entry numbers start at 1 throughout, while lists and arrays start at 0.
 */
using System.Collections;
using System.Globalization;
using Brevant;
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

/// <summary>What is painted on the robot, and in which colours.</summary>
public class UIMapCustomListPattern : UIMapCustomPartsList
{
    public new const string AssetPath = "UI/UIMapCustomListPattern";

    public enum ColorEvent
    {
        /// <summary>With the colour's number.</summary>
        SetColor = 0,

        /// <summary>With the entry, 0 for none: the camera looks there.</summary>
        Focus = 1,
        OnCustomZoomUp = 2,
    }

    enum CustomTabType
    {
        None = 0,
        Main = 1,
        Color = 2,
    }

    /// <summary>
    /// The model's number is padded to seven digits, so model 42 is looked up as 0000042.
    /// </summary>
    const string MODEL_PATH_FORMAT_PATTERN = "Map/Player/ScriptableObject/Patterns/{0:D7}";
    const int LEG_COLOR_NUM = 6;

    /// <summary>The shelf of paint has so many bottles a line, and its lines stand a little to the left and to the right by turns.</summary>
    const int COLOR_CELL_COLUMN = 6,
        COLOR_LINE_OFFSET_X = 10;

    /// <summary>The entry for the colour of the robot's key, which the camera sees best from behind.</summary>
    public const int SHARP_COLOR_NUM = 5;

    SceneObject m_PatternView;
    SceneObject m_ColorView;
    Button m_MainTab;
    Button m_ColorTab;
    SceneObject m_PatternBadge;

    /// <summary>The colours by their numbers, from 1.</summary>
    readonly List<UIMapCustomColorEntry> m_ColorEntries = [];
    SceneObject m_ColorCellRef;

    /// <summary>A line of bottles, which stand in its part `CellContent`.</summary>
    SceneObject m_ColorLineRef;
    SceneObject m_ColorLineContent;
    TextureChoice m_Texture;
    Button m_DefaultButton;
    Button m_ZoomUpButton;

    [NonSerialized]
    readonly List<UIMapCustomColorCell> m_ColorCellList = [];

    [NonSerialized]
    CustomColorData m_PaletteColors;

    /// <summary>
    /// Set only once a load succeeds; until then the default button does nothing.
    /// </summary>
    [NonSerialized]
    RoboCustomPattern? m_PatternData;
    IFuture<RoboCustomPattern>? m_PatternLoad;
    /// <summary>
    /// The model id of the pattern, not its equipment id. It is the key under which SelectParts
    /// stores the colours.
    /// </summary>
    int m_PatternId;

    /// <summary>The colours that the player has left on each pattern since the list opened.</summary>
    readonly Dictionary<int, ColorType[]> m_OwnColors = [];
    int m_CurrentColorEntryNum = 1;
    CustomTabType m_CurrentTab;
    bool m_IsZoomUp;

    /// <summary>
    /// True from the request for a pattern until that load completes, and false before the first
    /// request.
    /// </summary>
    protected override bool IsDressing => m_PatternLoad is { Completed: false };

    protected override IEnumerator Prepare()
    {
        // The palette has to be there before FillPalette, which reads both the order and the
        // colours from it.
        var colors = ResourceManager.I.Load<CustomColorData>(CustomColorData.AssetPath).AddOwner(this).ToFuture();
        yield return colors.WaitForCompletion();
        m_PaletteColors = colors.Value;
        FillPalette();
        m_Texture.Initialize(m_Param.Dispatcher);
        m_DefaultButton.Clicked += OnClickDefault;
        m_ZoomUpButton.Clicked += OnClickZoomUp;
        m_MainTab.Clicked += () => OnClickTab(CustomTabType.Main);
        m_ColorTab.Clicked += () => OnClickTab(CustomTabType.Color);
        for (var i = 0; i < m_ColorEntries.Count; i++)
        {
            // A copy for each turn of the loop: the lambda would otherwise share i and see its
            // final value on a click.
            var entry = i + 1;
            m_ColorEntries[i].Initialize(() => OnClickColorEntry(entry));
        }
        // The entry for the legs is hidden when no material of the worn legs takes colours.
        m_ColorEntries[LEG_COLOR_NUM - 1].Object.ActiveSelf = CanChangeLegPartsColor;
        SelectColorEntry();
        ChangeTab(CustomTabType.Color);
    }

    void FillPalette()
    {
        var order = m_PaletteColors.ColorsOrder.Split(',', StringSplitOptions.RemoveEmptyEntries);
        // Numbers beyond the count of colours are cut off, and the rest is split into lines of
        // six. With 14 numbers the lines hold 6, 6 and 2 bottles and are moved by -10, 10 and -10.
        foreach (var (line, numbers) in order.Take(m_PaletteColors.ColorList.Count).Chunk(COLOR_CELL_COLUMN).Index())
        {
            var shelf = m_ColorLineRef.Copy(m_ColorLineContent).Find("CellContent")!;
            shelf.Transform.LocalPosition +=
                Vector3.UnitX * (line % 2 == 0 ? -COLOR_LINE_OFFSET_X : COLOR_LINE_OFFSET_X);
            foreach (var number in numbers)
            {
                var type = (ColorType)int.Parse(number, CultureInfo.InvariantCulture);
                var cell = m_ColorCellRef.Copy(shelf).Get<UIMapCustomColorCell>()!;
                cell.Setup(m_Param.Dispatcher, type, ColorOf(type));
                m_ColorCellList.Add(cell);
            }
        }
    }

    Color ColorOf(ColorType type)
    {
        m_PaletteColors.TryGetValue(type, out var color, false);
        return color;
    }

    bool CanChangeLegPartsColor =>
        m_Param.RoboController?.GetPartsInfo(EquipmentType.Leg)?.Renderers is { } renderers
        && renderers.Any(renderer => renderer.Materials.Any(RoboBuilder.TakesColors));

    /// <summary>Lists the patterns that the player owns, in the order of the catalogue.</summary>
    protected override void SetupPartList(UserEquipmentSet[] parts)
    {
        // Going through the catalogue rather than the player's parts gives the order; patterns
        // without a match in parts get no row.
        foreach (var pattern in MasterDataManager.I.EquipmentPatternList ?? [])
            if (Array.Find(parts, own => own.EquipmentId == pattern.EquipmentId) is { } own)
                AddRow(
                    new()
                    {
                        PartsType = EquipmentType.Pattern,
                        PartsId = pattern.EquipmentId,
                        UserEquipmentId = own.UserEquipmentId,
                        ModelId = pattern.ModelId,
                        Amount = own.Amount,
                    },
                    own
                );
        BuildList();
        m_PatternBadge.ActiveSelf = HasNew;
    }

    void SelectColorEntry()
    {
        for (var i = 0; i < m_ColorEntries.Count; i++)
            m_ColorEntries[i].SetSelected(i + 1 == m_CurrentColorEntryNum);
        SelectColorBottle();
    }

    /// <summary>
    /// The open bottle is the one whose colour the chosen entry has, so this must run again when
    /// either the entry or its colour changes.
    /// </summary>
    void SelectColorBottle() =>
        m_ColorCellList.ForEach(cell => cell.SetSelected(m_ColorEntries[m_CurrentColorEntryNum - 1].ColorType));

    void OnClickColorEntry(int entry)
    {
        m_CurrentColorEntryNum = entry;
        SelectColorEntry();
        m_Param.Dispatcher.Dispatch(ColorEvent.Focus, entry);
    }

    void OnClickTab(CustomTabType tab)
    {
        ChangeTab(tab);
        // The colour tab looks at the key again if its entry was still chosen. With entry 5 it
        // sends 5, with entry 3 it sends 0, and the main tab sends 0 in both cases.
        var isSharp = tab == CustomTabType.Color && m_CurrentColorEntryNum == SHARP_COLOR_NUM;
        m_Param.Dispatcher.Dispatch(ColorEvent.Focus, isSharp ? SHARP_COLOR_NUM : 0);
    }

    void ChangeTab(CustomTabType tab)
    {
        m_CurrentTab = tab;
        m_PatternView.ActiveSelf = tab == CustomTabType.Main;
        m_ColorView.ActiveSelf = tab == CustomTabType.Color;
        m_MainTab.Interactable = tab != CustomTabType.Main;
        m_ColorTab.Interactable = tab != CustomTabType.Color;
    }

    /// <summary>
    /// The bottle knows only its colour; the entry it is meant for is the one chosen at the time of
    /// the click.
    /// </summary>
    [EventHandler(ColorEvent.SetColor)]
    void OnClickColor(int colorType) => ChangeColor(m_CurrentColorEntryNum, (ColorType)colorType);

    void ChangeColor(int entry, ColorType type) =>
        m_Param.Dispatcher.Dispatch(
            MapStateMainCustom.ReceiveEvent.ChangeColor,
            new MapStateMainCustom.ChangeColorParam(entry, type)
        );

    void OnClickDefault()
    {
        if (m_PatternData is null)
            return;
        // The pattern's defaults go to the entries from 1 on. The legs come last and take the
        // colour of the leg itself, if there is leg data.
        var colors = m_PatternData.GetDefaultColorTypes(false);
        for (var i = 0; i < colors.Length; i++)
            ChangeColor(i + 1, colors[i]);
        if (m_Param.LegData is { } leg)
            ChangeColor(LEG_COLOR_NUM, leg.ColorType);
    }

    void OnClickZoomUp()
    {
        // Further clicks are ignored until EndCustomZoom arrives and clears the flag, so one zoom
        // sends one event.
        if (m_IsZoomUp)
            return;
        m_IsZoomUp = true;
        m_Param.Dispatcher.Dispatch(ColorEvent.OnCustomZoomUp);
    }

    [EventHandler(MapStateMainCustom.Event.EndCustomZoom)]
    void EndZoomUp() => m_IsZoomUp = false;

    public override void OnChangeColor(int entryNum, ColorType colorType)
    {
        // Numbers above the count of entries have nowhere to be shown. The number must be at least
        // 1, as the index below is one less.
        if (entryNum > m_ColorEntries.Count)
            return;
        m_ColorEntries[entryNum - 1].SetColor(colorType, ColorOf(colorType));
        // The bottles mirror the chosen entry alone, so a change to another one leaves them as
        // they are.
        if (entryNum == m_CurrentColorEntryNum)
            SelectColorBottle();
    }

    public override void OnChangeTextureType(TextureType textureType) => m_Texture.Show(textureType);

    public override void OnChangeEquipment(EquipmentType type, Equipment? equipment, UserEquipmentSet? own, bool isInit)
    {
        base.OnChangeEquipment(type, equipment, own, isInit);
        // Only the first report of a worn pattern matters here, since later choices go through
        // SelectParts. The load then brings the selectable entries and the defaults, but leaves
        // the robot's present colours alone.
        if (!isInit || type != EquipmentType.Pattern || equipment is null)
            return;
        m_PatternId = equipment.ModelId;
        SetColorSelectable(equipment.ModelId, true, null);
    }

    /// <summary>Puts on a pattern with its colours, or with those that the player has given it. Of two choices the later one counts.</summary>
    protected override void SelectParts(RoboBuilder.PartsParam part, bool isReset)
    {
        // The entries still show the old pattern's colours, so they must be saved under the old id
        // before the next line replaces it. Going from pattern 10 to 11 stores them under 10, and
        // coming back to 10 finds them again.
        m_OwnColors[m_PatternId] = [.. m_ColorEntries.Select(entry => entry.ColorType)];
        m_PatternId = part.ModelId;
        OnClickColorEntry(1);
        if (isReset)
        {
            // On a reset the part goes on at once and no colours are sent. Otherwise PutOn is
            // handed over and waits for the pattern to load.
            SetColorSelectable(part.ModelId, true, null);
            PutOn();
        }
        else
            SetColorSelectable(part.ModelId, false, PutOn);

        void PutOn()
        {
            base.SelectParts(part, isReset);
            m_PatternBadge.ActiveSelf = HasNew;
        }
    }

    void SetColorSelectable(int modelId, bool keepsColors, Action? onComplete)
    {
        var load = ResourceManager
            .I.Load<RoboCustomPattern>(string.Format(MODEL_PATH_FORMAT_PATTERN, modelId))
            .AddOwner(this)
            .ToFuture();
        // Stored before the callback is attached, so that the comparison in it holds even if the
        // load is already done.
        m_PatternLoad = load;
        load.ObserveSuccess(pattern =>
        {
            // If B is chosen while A still loads, A's callback finds B's load here and stops, so A
            // is neither painted nor put on. The same check stops work on a list that no longer
            // exists.
            if (!this.Exists() || load != m_PatternLoad)
                return;
            m_PatternData = pattern;
            // In the order of the entries: five flags from the pattern, then the legs, which no
            // pattern locks. The array allows for six entries at most.
            bool[] selectable =
            [
                pattern.ColorSelectable1,
                pattern.ColorSelectable2,
                pattern.ColorSelectable3,
                pattern.ColorSelectable4,
                pattern.ColorSelectable5,
                true,
            ];
            for (var i = 0; i < m_ColorEntries.Count; i++)
                m_ColorEntries[i].SetSelectable(selectable[i]);
            if (!keepsColors)
            {
                // The leg's data decides which set of defaults is asked for, and the length of
                // that set decides how many entries are painted.
                var colors = pattern.GetDefaultColorTypes(m_Param.LegData is { IsApplyPatternDefColor: true });
                // Saved colours win over the defaults, but are cut to the same length. With six
                // saved and five defaults, the first five are sent and the sixth entry keeps its
                // colour.
                SetPaletteColors(m_OwnColors.GetValueOrDefault(modelId)?[..colors.Length] ?? colors);
            }
            // Runs after the colours have been sent, so the pattern is put on with its own colours
            // and not those of the one before.
            onComplete?.Invoke();
        });
    }

    /// <summary>Changes all colours at once, since they belong to the pattern.</summary>
    void SetPaletteColors(ColorType[] colors)
    {
        for (var i = 0; i < colors.Length; i++)
            m_Param.Dispatcher.Dispatch(
                MapStateMainCustom.ReceiveEvent.SetColor,
                new MapStateMainCustom.ChangeColorParam(i + 1, colors[i])
            );
        // The loop above reports the colours one at a time with their entry numbers; the player
        // manager gets them together, as plain numbers in the same order.
        m_Param.Dispatcher.Dispatch(
            MapPlayerManager.ReceiveEvent.SetColor,
            RoboBuildParam.ConvertColorTypeToInt(colors)
        );
    }
}
