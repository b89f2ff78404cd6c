/*
 * Shows the worn parts, their grades, the finish and the unspent points, and sends the player's
 * choices to the dispatcher. OnOpen binds the screen, prepares its views and registers it as a
 * listener, and the values then arrive through the OnChange methods. The places for the parts
 * register themselves too, but only once the colours have loaded. OnDestroyed takes the screen off
 * the list of listeners.
 */
using System.Collections;
using Brevant.Net;
using Quorix.FutureEx;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>The garage's first screen: what the robot wears, and what it can do with it.</summary>
public class UIMapCustomMenu : AppStackableUI<UIMapCustomMenu.Param>, IMapUserCharacterListener
{
    public const string AssetPath = "UI/UIMapCustomMenu";

    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher;
        public Action? OnClose;
        public bool IsSinking;
        public IRoboUsedItem[]? UsedItems;
    }

    readonly List<UIMapCustomMenuParts> m_PartsUis = [];
    Button m_CloseButton;
    TextureChoice m_Texture;
    LegGrades m_LegGrades;
    Text m_CapacityValue;
    UIMapCustomAlphaGrade m_EyeGrade;
    UIUsedItemList m_UIUsedItemList;
    Button m_StatusButton;
    Text m_StatusPoints;

    [NonSerialized]
    IDispatcher? m_Dispatcher;

    [NonSerialized]
    Action? m_OnClose;

    protected override IEnumerator OnOpen(Param? param)
    {
        m_Dispatcher = param!.Dispatcher;
        m_OnClose = param.OnClose;
        m_Dispatcher.Bind(this);
        m_CloseButton.Clicked += () => m_OnClose?.Invoke();
        m_Texture.Initialize(m_Dispatcher);
        m_EyeGrade.Initialize(UIMapCustomAlphaGrade.EyeColors);
        m_LegGrades.Initialize();
        m_UIUsedItemList.Initialize(m_Dispatcher, param.UsedItems ?? []);
        // ShowPoints travels with the event, so that its receiver can have the points read and
        // drawn again.
        m_StatusButton.Clicked += () =>
            m_Dispatcher.Dispatch(MapStateMainCustom.ReceiveEvent.OpenStatusUp, (Action)ShowPoints);
        ShowPoints();
        // Comes after the finish and the grades are initialized, because the listener's methods
        // write to them.
        m_Dispatcher.Dispatch(MapStateMainCustom.ReceiveEvent.AddUserCharacterListener, this);
        var colors = ResourceManager.I.Load<CustomColorData>(CustomColorData.AssetPath).AddOwner(this).ToFuture();
        yield return colors.WaitForCompletion();
        // The places keep the colours for OnChangeColor, so they can't be initialized, and thus
        // can't listen, before the load ends.
        foreach (var parts in m_PartsUis)
            parts.Initialize(m_Dispatcher, colors.Value);
    }

    /// <summary>Shows the points that the player's ranks have brought and that he hasn't spent yet.</summary>
    void ShowPoints()
    {
        // Missing user data counts as 0 points, which hides the button.
        var points = UserManager.I.UserDataSet?.UserParameter?.UnusedSkillPoint ?? 0;
        m_StatusButton.Object.ActiveSelf = points > 0;
        m_StatusPoints.Value = $"{points}";
    }

    protected override IEnumerator OnShow()
    {
        // Looks at the player's parts again whenever the screen shows, as what is new may have
        // changed since.
        m_PartsUis.ForEach(parts => parts.SetBadge());
        yield break;
    }

    protected override void OnBackKey() => m_OnClose?.Invoke();

    public void OnChangeTextureType(TextureType textureType) => m_Texture.Show(textureType);

    public void OnChangeEquipment(EquipmentType type, Equipment? equipment, UserEquipmentSet? own, bool isInit)
    {
        // An empty place for eyes shows grade E and one for a backpack shows +0, but without legs
        // the last leg grades stay.
        if (type == EquipmentType.Leg && equipment is not null)
            m_LegGrades.Show(equipment, isWorn: true);
        else if (type == EquipmentType.Eye)
            m_EyeGrade.SetParameterEye(equipment?.AdditionalLoadDistanceGrade ?? AlphabeticalGrade.E);
        else if (type == EquipmentType.Backpack)
            m_CapacityValue.Value = UIMapCustomCapacityGrade.Describe(equipment?.AdditionalCapacity ?? 0);
    }

    /// <summary>
    /// Nothing to do, since the colours are drawn by the place for the pattern, which listens for
    /// itself.
    /// </summary>
    public void OnChangeColor(int entryNum, ColorType colorType) { }

    /// <summary>
    /// The dispatcher is null if the screen goes before OnOpen has run.
    /// </summary>
    protected override void OnDestroyed() =>
        m_Dispatcher?.Dispatch(MapStateMainCustom.ReceiveEvent.RemoveUserCharacterListener, this);
}
