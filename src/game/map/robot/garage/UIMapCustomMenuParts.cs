/*
 * Shows what one place of the robot wears and asks for the matching parts list on a click.
 * Initialize registers it as a listener; from then on it hears of changes to any place and keeps
 * only those of its own type. Colours reach it apart from the equipment and fill the palette
 * images, if it has some.
 */
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>One place of the robot in the garage, with what it wears there. It opens the list of all that fits.</summary>
public class UIMapCustomMenuParts : Component, IMapUserCharacterListener
{
    public enum Event
    {
        /// <summary>With the `EquipmentType` as a number.</summary>
        ShowPartsList = 0,
    }

    EquipmentType m_PartsType;
    Button m_ChangeButton;
    ImageBundleHelper m_PartsIconHelper;
    SceneObject m_EmptyIcon;
    SceneObject m_Badge;

    // Only legs have these: they wear out, and one can have several of a kind.
    SceneObject? m_AmountRoot;
    Text? m_Amount;
    SceneObject? m_InfinityIcon;
    Text? m_PartsName;

    // The robot's colours, which only the place of the pattern shows.
    readonly List<Image> m_PaletteColors = [];

    [NonSerialized]
    IDispatcher? m_Dispatcher;

    [NonSerialized]
    CustomColorData m_ColorData;
    int m_CurrentModelId;

    public EquipmentType PartsType => m_PartsType;

    public void Initialize(IDispatcher dispatcher, CustomColorData colors)
    {
        m_Dispatcher = dispatcher;
        m_ColorData = colors;
        m_ChangeButton.Clicked += () => dispatcher.Dispatch(Event.ShowPartsList, (int)m_PartsType);
        // The colours must be stored by now, since OnChangeColor reads them as soon as the
        // listener is called.
        dispatcher.Dispatch(MapStateMainCustom.ReceiveEvent.AddUserCharacterListener, this);
        SetBadge();
    }

    /// <summary>
    /// A new part counts only while at least one is left. Without a user manager or a list the
    /// comparison with true gives false, and the badge is hidden.
    /// </summary>
    public void SetBadge() =>
        m_Badge.ActiveSelf =
            UserManager.I?.UserEquipmentSetList?.Exists(part =>
                part.EquipmentType == m_PartsType && part is { IsNew: true, Amount: > 0 }
            ) == true;

    public void OnChangeEquipment(EquipmentType type, Equipment? equipment, UserEquipmentSet? own, bool isInit)
    {
        if (type != m_PartsType)
            return;
        m_PartsName?.Value = equipment?.Name ?? "";
        // A place with an amount label must have the other two objects as well. Without a part of
        // the player's the last amount stays.
        if (m_Amount is not null && own is not null)
        {
            m_Amount.Value = $"{own.Amount}/{UIMapCustomPartsList.MaxLegAmount}";
            // A durability of 0 or less means legs that don't wear out: they show the infinity
            // icon in place of the amount.
            m_AmountRoot!.ActiveSelf = own.Durability > 0;
            m_InfinityIcon!.ActiveSelf = own.Durability <= 0;
        }
        ShowIcon(equipment?.ModelId ?? 0);
    }

    void ShowIcon(int modelId)
    {
        // The same model needn't load again. 0 is let through because the field also starts at 0,
        // and an empty place must still get its empty icon on the first call.
        if (modelId == m_CurrentModelId && modelId != 0)
            return;
        m_CurrentModelId = modelId;
        var path = modelId == 0 ? null : Equipment.GetEquipmentIconPath(m_PartsType);
        m_EmptyIcon.ActiveSelf = path is null;
        // A pattern is shown by its colours, so its icon stays hidden even when there is a model.
        m_PartsIconHelper.Object.ActiveSelf = path is not null && m_PartsType != EquipmentType.Pattern;
        if (path is not null)
            m_PartsIconHelper.Load(path, modelId.ToString());
    }

    public void OnChangeColor(int entryNum, ColorType colorType)
    {
        // A place without palette images has a count of 0 and so ignores the colours, which are
        // numbered from 1.
        if (entryNum > m_PaletteColors.Count)
            return;
        m_ColorData.TryGetValue(colorType, out var color, false);
        m_PaletteColors[entryNum - 1].Color = color;
    }

    public void OnChangeTextureType(TextureType textureType) { }

    protected override void OnDestroyed() =>
        m_Dispatcher?.Dispatch(MapStateMainCustom.ReceiveEvent.RemoveUserCharacterListener, this);
}
