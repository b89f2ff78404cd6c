/*
 * Lets the player try on parts for one place of the robot and then keep or undo the choice. OnOpen
 * takes a snapshot of the user's character, builds the rows and then registers as a listener, so
 * that OnChangeEquipment fills in name, description and grades. A tapped row arrives at
 * SelectParts, which sends the change out through the dispatcher and marks the rows. Decide and
 * cancel compare the live character with the snapshot, and both end in Leave, which hands the
 * opener an action that restores it.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

/// <summary>The list of all parts for one place of the robot. The robot puts on what is tapped at once; when the list closes, that is kept or taken back.</summary>
public class UIMapCustomPartsList : UIListAnimationCommon<UIMapCustomPartsListParam>, IMapUserCharacterListener
{
    public const string AssetPath = "UI/UIMapCustomPartsList";

    public enum Event
    {
        /// <summary>With a `RoboController.ChangePartsParam`.</summary>
        ChangeParts = 0,
        HideLegList = 1,
        ShowLegList = 2,
    }

    public enum ReceiveEvent
    {
        /// <summary>With the row's part.</summary>
        SelectParts = 0,
        SetListener = 1,
    }

    /// <summary>A row: a part, the empty place, or an item that has the place for a time.</summary>
    public class PartsInfo : UIListAnimationItemCommon<PartsInfo>.BaseParam
    {
        public RoboBuilder.PartsParam PartsParam;
        public bool IsEquiped,
            IsSinkLocked,
            IsElevationLocked,
            IsNew;
        public IDispatcher Dispatcher;

        /// <summary>True if these legs can't be put on because they couldn't carry the robot where it stands.</summary>
        public bool IsConditionLocked => IsSinkLocked || IsElevationLocked;
    }

    const int PARTS_SCROLL_VIEW_CONTENT_COUNT = 20;

    /// <summary>How many legs of a kind the player can have.</summary>
    public static int MaxLegAmount => (int)MapConstant.Get("MaxLegAmount", 99);

    Text m_TypeName;

    /// <summary>By the numbers of `EquipmentType`. A list has those of its own kinds.</summary>
    readonly List<SceneObject?> m_TypeIcons = [];
    Text m_PartsName;
    Text m_Description;
    SceneObject m_PartsOriginalCell;
    ScrollView m_PartsScrollView;
    Button m_DecideButton;
    Button m_CancelButton;
    SceneObject m_EmptyInfo;
    UIMapCustomAlphaGrade? m_EyeGrade;
    UIMapCustomCapacityGrade? m_CapacityGrade;

    [NonSerialized]
    readonly List<PartsInfo> m_PartsList = [];

    /// <summary>
    /// Told of each choice in SelectParts, as an equip with an id or as a drop.
    /// </summary>
    [NonSerialized]
    readonly List<IMapPartsEquipmentListener> m_ListenerList = [];

    /// <summary>
    /// Null until OnOpen has run, which OnDestroyed has to allow for.
    /// </summary>
    [NonSerialized]
    IDispatcher? m_Dispatcher;
    /// <summary>
    /// The snapshot from OnOpen. IsChangeEquipment compares with it and ResetPrevEquipment restores
    /// it, so it must stay unchanged while the list is in use.
    /// </summary>
    UserCharacter m_PrevUserCharacter;
    RoboUsedItemDiffChecker m_UsedItemDiffCheck;

    /// <summary>What the robot wore when the list opened; the new part is compared with it.</summary>
    Equipment m_CurrentEquipment;
    /// <summary>
    /// Empty when no owned part is worn. AddRow reads it to mark the worn row, so it has to be set
    /// before the rows are built; later OnChangeEquipment keeps it up to date.
    /// </summary>
    string m_SelectedUserEquipmentId = "";
    int m_BackPackCapacity;

    static UserCharacter Character => UserManager.I.UserCharacter!;

    protected override IEnumerator OnOpen(UIMapCustomPartsListParam? param)
    {
        m_Dispatcher = m_Param.Dispatcher;
        m_Dispatcher.Bind(this);
        m_SelectedUserEquipmentId = m_Param.CurrentEquipmentId;
        // Taken before the list sends out any change; a later copy would already contain parts
        // that were only tried on.
        Character.CopyTo(out m_PrevUserCharacter);
        m_UsedItemDiffCheck = new(m_Param.RoboUsedItem, UserManager.I.UserDataSet?.UserMapAttribute);
        m_TypeName.Value = m_Param.PartsType.GetMessageName();
        for (var type = 0; type < m_TypeIcons.Count; type++)
            m_TypeIcons[type]?.ActiveSelf = type == (int)m_Param.PartsType;
        m_DecideButton.Clicked += OnClickDecide;
        m_CancelButton.Clicked += OnClickCancel;
        m_EyeGrade?.Initialize(UIMapCustomAlphaGrade.EyeColors);
        SetupPartList(m_Param.UserEquipmentSets);
        Show(m_EyeGrade, EquipmentType.Eye);
        Show(m_CapacityGrade, EquipmentType.Backpack);
        yield return Prepare();
        // Comes after the rows and Prepare, because OnChangeEquipment writes to views and compares
        // with m_CurrentEquipment, which must be ready by then.
        m_Dispatcher.Dispatch(MapStateMainCustom.ReceiveEvent.AddUserCharacterListener, this);
        yield return base.OnOpen(param);
    }

    /// <summary>Loads what a kind of list needs before it hears how the robot is dressed.</summary>
    protected virtual IEnumerator Prepare()
    {
        yield break;
    }

    void Show(Component? grade, EquipmentType type)
    {
        grade?.Object.ActiveSelf = m_Param.PartsType == type;
    }

    protected override void OnDestroyed() =>
        m_Dispatcher?.Dispatch(MapStateMainCustom.ReceiveEvent.RemoveUserCharacterListener, this);

    protected virtual void SetupPartList(UserEquipmentSet[] parts)
    {
        var type = m_Param.PartsType;
        var hasAny = parts.Length > 0 || m_Param.RoboUsedItem is not null;
        // The row for taking a part off appears only if the kind is removable and there is an
        // owned part or a working item. AddRow can't mark it as worn without an owned set, so that
        // is done here: an empty id means the place is bare.
        if (hasAny && MasterDataManager.I.FindEquipmentInfo(type)?.Removable == true)
            AddRow(new() { PartsType = type, IsDropButton = true }, null).IsEquiped = m_SelectedUserEquipmentId == "";
        if (m_Param.RoboUsedItem is { } item)
            AddRow(
                new()
                {
                    PartsType = type,
                    ModelId = item.GetModelID(),
                    RoboUsedItem = item,
                },
                null
            );
        // Owned parts without master data get no row.
        foreach (var own in parts)
            if (MasterDataManager.I.FindEquipment(own.EquipmentType, own.EquipmentId) is { } master)
                AddPart(own, master);
        // AddPart has set this if one of the rows is worn. Otherwise a blank part with the lowest
        // grade used here, E, gives the comparison something to show.
        m_CurrentEquipment ??= new Equipment { AdditionalLoadDistanceGrade = AlphabeticalGrade.E };
        SetCurrentParameter(m_CurrentEquipment);
        BuildList();
    }

    void AddPart(UserEquipmentSet own, Equipment master)
    {
        // A durability of 0 in the master data makes the part infinite.
        var row = AddRow(
            new()
            {
                PartsType = m_Param.PartsType,
                PartsId = master.EquipmentId,
                UserEquipmentId = own.UserEquipmentId,
                ModelId = master.ModelId,
                Amount = own.Amount,
                MaxAmount = MaxLegAmount,
                IsInfinity = master.Durability == 0,
                Grade = master.AdditionalLoadDistanceGrade,
                Capacity = master.AdditionalCapacity,
            },
            own
        );
        if (row.IsEquiped)
            m_CurrentEquipment = master;
        if (m_Param.PartsType != EquipmentType.Leg)
            return;
        // Without sink or elevation information nothing is locked, since a comparison with null is
        // false. With a current elevation of 3, legs of elevation 2 are locked and legs of
        // elevation 3 are not.
        row.IsSinkLocked = m_Param.SinkInfo?.IsSink(master) == true;
        row.IsElevationLocked = master.Elevation < m_Param.ElevationInfo?.CurrentElevation.Value;
    }

    /// <summary>
    /// Adds a row at the end and returns it, so that the caller can set what depends on the kind.
    /// Without an owned set the row is neither worn nor new. The index is taken before adding, so
    /// the first row has 1.
    /// </summary>
    protected PartsInfo AddRow(RoboBuilder.PartsParam part, UserEquipmentSet? own)
    {
        var row = new PartsInfo
        {
            PartsParam = part,
            IsEquiped = own is not null && own.UserEquipmentId == m_SelectedUserEquipmentId,
            IsNew = own?.IsNew == true,
            Dispatcher = m_Param.Dispatcher,
            ListDispatcher = m_ListDispatcher,
            Index = m_PartsList.Count + 1,
        };
        m_PartsList.Add(row);
        return row;
    }

    protected void BuildList()
    {
        m_EmptyInfo.ActiveSelf = m_PartsList.Count == 0;
        m_PartsScrollView.VerticalBar!.Object.ActiveSelf = m_PartsList.Count > 0;
        // An empty list is never built; only the notice for it is shown, without a scroll bar.
        if (m_PartsList.Count > 0)
            m_PartsScrollView.Build(m_PartsList, m_PartsOriginalCell, PARTS_SCROLL_VIEW_CONTENT_COUNT);
    }

    /// <summary>Whether a part of the list hasn't been looked at yet.</summary>
    protected bool HasNew => m_PartsList.Exists(row => row.IsNew);

    protected virtual void SetCurrentParameter(Equipment current)
    {
        m_EyeGrade?.SetCurrentInfo(current.AdditionalLoadDistanceGrade);
        m_CapacityGrade?.SetCurrentInfo(current.AdditionalCapacity);
    }

    protected virtual void SetParameter(Equipment? part)
    {
        // No part counts as id 0. The old figures stand beside the new ones only while the ids
        // differ: with part 7 worn at the opening, choosing 12 shows them and going back to 7
        // hides them.
        ActivateCurrentParameter((part?.EquipmentId ?? 0) != m_CurrentEquipment?.EquipmentId);
        m_EyeGrade?.SetParameterEye(part?.AdditionalLoadDistanceGrade ?? AlphabeticalGrade.E);
        m_CapacityGrade?.SetParameter(part?.AdditionalCapacity ?? 0);
    }

    protected virtual void ActivateCurrentParameter(bool isShow)
    {
        m_EyeGrade?.ActivateCurrentInfo(isShow);
        m_CapacityGrade?.ActivateCurrentInfo(isShow);
    }

    public virtual void OnChangeTextureType(TextureType textureType) { }

    public virtual void OnChangeColor(int entryNum, ColorType colorType) { }

    public virtual void OnChangeEquipment(EquipmentType type, Equipment? equipment, UserEquipmentSet? own, bool isInit)
    {
        // The listener hears of other places too; their parts mustn't overwrite what this list
        // shows.
        if (type != m_Param.PartsType)
            return;
        SetParameter(equipment);
        m_SelectedUserEquipmentId = own?.UserEquipmentId ?? "";
        m_PartsName.Value = equipment?.Name ?? "";
        m_Description.Value = equipment?.Description ?? "";
        // IsOverCapacity relies on this figure, so a backpack that was only tried on already
        // counts.
        if (type == EquipmentType.Backpack)
            m_BackPackCapacity = UIMapItemList.CapacityWith(equipment);
    }

    [EventHandler(ReceiveEvent.SetListener)]
    void SetListener(IMapPartsEquipmentListener listener)
    {
        // A listener that registers again is kept once, or it would be told twice of each choice.
        if (!m_ListenerList.Contains(listener))
            m_ListenerList.Add(listener);
    }

    [EventHandler(ReceiveEvent.SelectParts)]
    void OnSelectParts(RoboBuilder.PartsParam part) => SelectParts(part, isReset: false);

    /// <summary>Puts a part on the robot. With `isReset` an earlier one comes back, with the colours that it had.</summary>
    protected virtual void SelectParts(RoboBuilder.PartsParam part, bool isReset)
    {
        m_Dispatcher!.Dispatch(
            Event.ChangeParts,
            new RoboController.ChangePartsParam { PartsParam = part, IsDefColor = !isReset }
        );
        // A boost item isn't an owned part: it has no equipment id to report, so the listeners,
        // the row marks and the character's equipment are left alone.
        if (part.RoboUsedItem is null)
        {
            foreach (var listener in m_ListenerList)
                if (part.UserEquipmentId is { Length: > 0 } id)
                    listener.Equip(id, true);
                else
                    listener.Drop();
            UpdatePartsList(part);
            m_Dispatcher.Dispatch(
                MapStateMainCustom.ReceiveEvent.ChangeEquipment,
                new MapStateMainCustom.ChangeEquipmentParam(m_Param.PartsType, part.UserEquipmentId)
            );
        }
        // Runs for items and parts alike, because IsChangeEquipment also asks this checker whether
        // anything has changed.
        m_UsedItemDiffCheck.Apply(part);
    }

    void UpdatePartsList(RoboBuilder.PartsParam chosen)
    {
        foreach (var row in m_PartsList)
        {
            row.IsEquiped = row.PartsParam == chosen;
            if (!row.IsEquiped || !row.IsNew)
                continue;
            // Only rows made from an owned set can be new, so the chosen part has an id here.
            // Clearing the mark first means that a second tap doesn't add the id again.
            row.IsNew = false;
            m_Param.NotNewUserEquipIdList.Add(chosen.UserEquipmentId!);
        }
    }

    /// <summary>
    /// Concerns backpacks only. A capacity equal to the load is enough: 10 things fit into 10,
    /// while 11 are too many.
    /// </summary>
    bool IsOverCapacity => m_Param.PartsType == EquipmentType.Backpack && m_BackPackCapacity < m_Param.ItemAmount;

    /// <summary>True while what the player has chosen isn't on the robot yet: he can't leave the list before.</summary>
    protected virtual bool IsDressing => false;

    void OnClickDecide()
    {
        if (IsDressing)
            return;
        // The list stays open after this message, so the player can choose a larger backpack or
        // cancel.
        if (IsOverCapacity)
            UIManager.I.OpenOkDialog(
                MessageDataManager.I.GetMessage(MessageId.CommonData.CofirmTitle),
                MessageId.MapData.CustomBackpackCapacityOverDescription
            );
        else
            Leave(IsChangeEquipment);
    }

    /// <summary>
    /// The opener gets the undo action together with the result, and can therefore still call it
    /// after the list has closed.
    /// </summary>
    void Leave(bool isChanged)
    {
        Close();
        m_Param.OnClose(isChanged, ResetPrevEquipment);
    }

    void OnClickCancel()
    {
        if (IsDressing)
            return;
        // Leaves without a question only if nothing would be lost. A backpack that is too small
        // asks as well, even if it was worn from the start.
        if (!IsOverCapacity && !IsChangeEquipment)
        {
            Leave(false);
            return;
        }
        UIManager.I.OpenYesNoDialog(
            MessageDataManager.I.GetMessage(MessageId.CommonData.CofirmTitle),
            MessageId.MapData.CustomChangedConfilmDescription,
            () =>
            {
                // The old state is back before the opener hears of the closing, which is why it is
                // told that nothing has changed.
                ResetPrevEquipment();
                Leave(false);
            }
        );
    }

    protected override void OnBackKey() => OnClickCancel();

    /// <summary>
    /// Looks at every place of the robot, not just the one of this list. A missing id equals an
    /// empty one and missing colours equal none; the order of colours counts, so 1, 2 against 2, 1
    /// is a change.
    /// </summary>
    bool IsChangeEquipment =>
        Enum.GetValues<EquipmentType>()
            .Any(type => (Character.PartId(type) ?? "") != (m_PrevUserCharacter.PartId(type) ?? ""))
        || !(Character.Colors ?? []).SequenceEqual(m_PrevUserCharacter.Colors ?? [])
        || Character.TextureType != m_PrevUserCharacter.TextureType
        || m_UsedItemDiffCheck.IsChange;

    /// <summary>Dresses the robot as it was when the list opened.</summary>
    void ResetPrevEquipment()
    {
        // Sends out a second copy, so the snapshot itself isn't handed to the receivers.
        m_PrevUserCharacter.CopyTo(out var before);
        if (before.Colors is not null)
            m_Dispatcher!.Dispatch(MapPlayerManager.ReceiveEvent.SetColor, before.Colors);
        m_Dispatcher!.Dispatch(
            MapPlayerManager.ReceiveEvent.ChangeMatCapPower,
            new RoboBuilder.MatCapParam((TextureType)before.TextureType)
        );
        m_Dispatcher!.Dispatch(MapStateMainCustom.ReceiveEvent.ChangeUserCharacter, before);
        var id = before.PartId(m_Param.PartsType) ?? "";
        // Looks first for the item that had the place before, then for the row with the old id,
        // and at last takes an empty part, which makes the listeners drop theirs. As a reset it
        // doesn't ask for default colours, which would replace those just sent.
        SelectParts(
            m_UsedItemDiffCheck.GetPrevParam(m_Param.PartsType)
                ?? m_PartsList.Find(row => (row.PartsParam.UserEquipmentId ?? "") == id)?.PartsParam
                ?? new() { PartsType = m_Param.PartsType },
            isReset: true
        );
    }
}
