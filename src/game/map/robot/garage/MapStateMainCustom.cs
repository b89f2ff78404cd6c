/*
 * Runs the garage as a substate of the map, driven by events on the shared dispatcher. Focusing a
 * part asks the server for the parts owned, then pushes the fitting list screen; that screen's
 * changes come back as events, which alter the robot or the user data and are passed on to the
 * registered listeners. Closing the list sends the result to the server, and the screen is popped
 * once an answer is there. UserManager's UserCharacter is the state all of this shares, so
 * handlers that store a value and then have listeners read it back must keep that order.
 */
using Brevant;
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

/// <summary>The garage: the robot tries on parts and colours where it stands. What the player decides is kept by the server.</summary>
public class MapStateMainCustom : MapSubState<MapStateMain>, IRequireParameter<MapStateMainCustom.Param>
{
    public enum Event
    {
        CustomFocus = 0,
        CustomUnFocus = 1,
        EndCustomZoom = 2,

        /// <summary>With a `ScreenGradientData`.</summary>
        StartCustomZoom = 3,
        OpenPatternList = 4,
        ClosePatternList = 5,
    }

    /// <summary>
    /// Requests to the garage. The argument dispatched with each must match the parameter of its
    /// handler below.
    /// </summary>
    public enum ReceiveEvent
    {
        AddUserCharacterListener = 0,
        RemoveUserCharacterListener = 1,

        /// <summary>All of the robot's looks have changed at once.</summary>
        ChangeUserCharacter = 2,
        ChangeTextureType = 3,

        /// <summary>With a `ChangeEquipmentParam`.</summary>
        ChangeEquipment = 4,

        /// <summary>These two with a `ChangeColorParam`: on the robot too, or only in the lists and for the server.</summary>
        ChangeColor = 5,
        SetColor = 6,
        ResetColors = 7,

        /// <summary>With the action to run when the screen has closed.</summary>
        OpenStatusUp = 8,
    }

    /// <summary>What the garage needs; the robot's owner fills in what it knows of the robot.</summary>
    public class Param
    {
        public IMapUIStacker MapUIStacker;
        public IMapUICreator MapUICreator;
        public MapCharacter? TargetChara;
        public Camera? MainCamera;
        public bool IsSinking;
        public MapPlayerSinkInfo? SinkInfo;
        public PlayerElevationInfo? ElevationInfo;
        public Action? OnSuccessEquipment,
            OnCloseComplete;
        public IRoboUsedItem[]? UsedItems;
        public RoboController? RoboController;
    }

    /// <summary>An empty place has no id.</summary>
    public record ChangeEquipmentParam(EquipmentType Type, string? Id);

    /// <summary>Colours count from 1.</summary>
    public record ChangeColorParam(int EntryNum, ColorType Type);

    /// <summary>
    /// D7 pads the legs' model number with zeros to seven digits, so 42 gives 0000042.
    /// </summary>
    const string LEG_DATA_FORMAT = "Map/Player/ScriptableObject/LowerParts/{0:D7}";
    const string ZoomDataPath = "Map/GoogleMap/MapViewData/MapCustomZoomData";
    const string ZoomBackPath = "MyRoom/Effect/MyRoom_BG_01",
        ZoomBackName = "MyRoom_BG_01";
    const float ZoomBackDistance = 100;

    /// <summary>
    /// Listeners join and leave by event; the list is emptied at both ends of the state, so none is
    /// carried from one visit to the next.
    /// </summary>
    readonly List<IMapUserCharacterListener> m_UserCharacterListeners = [];
    /// <summary>
    /// Not null exactly while the robot is shown large; EndZoomUp relies on this to know whether
    /// there is anything to undo.
    /// </summary>
    MapCustomZoomUpCameraController? m_CustomCameraController;
    /// <summary>
    /// The camera's place before the zoom, valid only while the controller above exists.
    /// </summary>
    Vector3 m_PrevCameraPos;
    Quaternion m_PrevCameraRotation;

    /// <summary>The robot's finish as the server knows it.</summary>
    int m_KeptTexture;

    /// <summary>
    /// Used without a null check throughout, so the first entry must bring a Param; later entries
    /// without one keep it.
    /// </summary>
    public Param Parameter { get; set; }

    /// <summary>Whoever comes back from a screen over the garage brings nothing along.</summary>
    void IRequireParameter.SetParameter(object? argument) => Parameter = argument as Param ?? Parameter;

    static UserManager User => UserManager.I;

    protected override void OnStart()
    {
        m_UserCharacterListeners.Clear();
        // The baseline for OnFinish, which compares the finish at leaving with this one.
        m_KeptTexture = User.UserCharacter!.TextureType;
        m_Dispatcher.Dispatch(Event.CustomFocus);
    }

    protected override void OnFinish()
    {
        m_UserCharacterListeners.Clear();
        // Catches a finish chosen since the last accepted request. If 1 was kept and 2 is worn
        // now, 2 is sent; a refusal puts the robot back to 1. No looked-at parts go along, hence
        // the empty list.
        if (User.UserCharacter!.TextureType != m_KeptTexture)
            Keep([], () => { }, () => ChangeTextureType((TextureType)m_KeptTexture));
        m_Dispatcher.Dispatch(Event.CustomUnFocus);
        m_Dispatcher.Dispatch(MapStateMain.Event.ResetDiscover);
    }

    [EventHandler(ReceiveEvent.AddUserCharacterListener)]
    void AddUserCharacterListener(IMapUserCharacterListener listener)
    {
        m_UserCharacterListeners.Add(listener);
        // Brings the newcomer up to date at once, so a row needn't read the user data itself.
        TellAll(listener, isInit: true);
    }

    [EventHandler(ReceiveEvent.RemoveUserCharacterListener)]
    void RemoveUserCharacterListener(IMapUserCharacterListener listener) => m_UserCharacterListeners.Remove(listener);

    static void TellAll(IMapUserCharacterListener listener, bool isInit)
    {
        listener.OnChangeTextureType((TextureType)User.UserCharacter!.TextureType);
        // Goes through every equipment type, empty places included, so that a listener can also
        // clear what it showed before.
        foreach (var type in Enum.GetValues<EquipmentType>())
            TellEquipment(listener, type, isInit);
        TellColors(listener);
    }

    static void TellEquipment(IMapUserCharacterListener listener, EquipmentType type, bool isInit)
    {
        var own = User.GetCurrentUserEquipment(type);
        // With nothing worn there is no id to look up, and the listener gets null for both.
        var master = own is null ? null : MasterDataManager.I.FindEquipment(own.EquipmentType, own.EquipmentId);
        listener.OnChangeEquipment(type, master, own, isInit);
    }

    static void TellColors(IMapUserCharacterListener listener)
    {
        // Index 0 becomes entry 1: colours [7, 3] are told as (1, 7) and (2, 3). When Colors is
        // null the comparison is false and nothing is told.
        for (var i = 0; i < User.UserCharacter!.Colors?.Length; i++)
            listener.OnChangeColor(i + 1, (ColorType)User.UserCharacter.Colors[i]);
    }

    [EventHandler(ReceiveEvent.ChangeUserCharacter)]
    void ChangeUserCharacter(UserCharacter? character)
    {
        // Stored first, because TellAll reads everything back from UserManager.
        User.ApplyUserCharacter(character);
        m_UserCharacterListeners.ForEach(listener => TellAll(listener, isInit: false));
    }

    /// <summary>
    /// Changes the robot's finish and the rows, but doesn't write UserCharacter itself. OnFinish
    /// also uses it to go back after a refusal; the listeners are cleared by then, so the robot is
    /// what matters there.
    /// </summary>
    [EventHandler(ReceiveEvent.ChangeTextureType)]
    void ChangeTextureType(TextureType type)
    {
        m_Dispatcher.Dispatch(MapPlayerManager.ReceiveEvent.ChangeMatCapPower, new RoboBuilder.MatCapParam(type));
        m_UserCharacterListeners.ForEach(listener => listener.OnChangeTextureType(type));
    }

    [EventHandler(ReceiveEvent.ChangeEquipment)]
    void ChangeEquipment(ChangeEquipmentParam param)
    {
        // Must come before the listeners are told: TellEquipment reads the worn part from
        // UserManager and would otherwise announce the old one.
        User.UserCharacter!.ApplyEquipmentId(param.Type, param.Id ?? "");
        m_UserCharacterListeners.ForEach(listener => TellEquipment(listener, param.Type, isInit: false));
    }

    /// <summary>
    /// Tries a colour on: the robot and the rows get it, while UserCharacter isn't written here.
    /// SetColor is the counterpart that stores it for the next request to the server.
    /// </summary>
    [EventHandler(ReceiveEvent.ChangeColor)]
    void ChangeColor(ChangeColorParam param)
    {
        m_Dispatcher.Dispatch(
            MapPlayerManager.ReceiveEvent.ChangeColor,
            new RoboBuilder.ColorParam(param.EntryNum, param.Type, false)
        );
        m_UserCharacterListeners.ForEach(listener => listener.OnChangeColor(param.EntryNum, param.Type));
    }

    [EventHandler(ReceiveEvent.SetColor)]
    void SetColor(ChangeColorParam param)
    {
        m_UserCharacterListeners.ForEach(listener => listener.OnChangeColor(param.EntryNum, param.Type));
        // Keep sends UserCharacter as it stands, so a colour has to be written here to reach the
        // server.
        User.UserCharacter?.ApplyColor(param.EntryNum, (int)param.Type);
    }

    [EventHandler(ReceiveEvent.ResetColors)]
    void ResetColors()
    {
        m_Dispatcher.Dispatch(MapPlayerManager.ReceiveEvent.ResetColor);
        // Tells the rows the colours stored in UserCharacter, so one that was only tried on
        // through ChangeColor disappears from them.
        m_UserCharacterListeners.ForEach(TellColors);
    }

    /// <summary>
    /// The user data must be loaded already, as its parameter is read without a check.
    /// </summary>
    [EventHandler(ReceiveEvent.OpenStatusUp)]
    void OpenStatusUp(Action onClose) =>
        Parameter.MapUIStacker.Push<UIUserStatusUp>(
            UIUserStatusUp.AssetPath,
            new UIUserStatusUp.Param
            {
                Dispatcher = m_Dispatcher,
                Parameter = User.UserDataSet!.UserParameter!,
                OnClose = onClose,
            }
        );

    /// <summary>Opens the list of a part while the camera is on its way there.</summary>
    [EventHandler(MapPlayerManager.Event.FocusCustomParts)]
    void ShowPartsList(MapPlayerManager.ShowPartsParam show)
    {
        var type = (EquipmentType)show.FocusParam.PartsType;
        // The list opens only with the server's answer. If a notification comes instead, no list
        // will ever be closed, so the camera is told here that the change of parts is over.
        MapNetworkCustomPartsList.Request(
            new()
            {
                EqipmentType = type,
                OnSuccess = response => OpenPartsList(show, type, response.UserEquipmentSetList),
                OnNotification = () => m_Dispatcher.Dispatch(MapCameraManager.ReceiveEvent.EndChangeParts, type),
            }
        );
    }

    void OpenPartsList(MapPlayerManager.ShowPartsParam show, EquipmentType type, UserEquipmentSet[]? parts)
    {
        // One list shared by the screen and the closing action: ids that the screen adds while
        // open are read when it closes. Passing a copy to either would lose them.
        List<string> looked = [];
        // Missing lists become empty ones and a missing current part an empty id, so the screen
        // needn't handle null for these.
        var param = new UIMapCustomPartsListParam
        {
            Dispatcher = m_Dispatcher,
            PartsType = type,
            NotNewUserEquipIdList = looked,
            OnClose = (isChanged, revert) => CloseList(type, looked, isChanged, revert),
            SinkInfo = show.SinkInfo,
            ElevationInfo = show.ElevationInfo,
            ItemAmount = User.CalcConsumeItemAmount(ConsumableItemType.Map),
            RoboUsedItem = show.RoboUsedItem,
            UsedItems = Parameter.UsedItems ?? [],
            UserEquipmentSets = parts ?? [],
            CurrentEquipmentId = User.GetCurrentUserEquipment(type)?.UserEquipmentId ?? "",
            RoboController = Parameter.RoboController,
        };
        var stacker = Parameter.MapUIStacker;
        // Legs and patterns have screens of their own. The pattern's is pushed later than the
        // others, since it waits for the legs' data.
        if (type == EquipmentType.Leg)
            stacker.Push<UIMapCustomListLeg>(UIMapCustomListLeg.AssetPath, param);
        else if (type == EquipmentType.Pattern)
            OpenPatternList(param);
        else
            stacker.Push<UIMapCustomPartsList>(UIMapCustomPartsList.AssetPath, param);
    }

    /// <summary>Opens the list of patterns once the legs' data is there, which tells how they are painted.</summary>
    void OpenPatternList(UIMapCustomPartsListParam param)
    {
        // Sent before loading starts, so its receivers hear of the list before the screen exists.
        // ClosePatternList is its counterpart in CloseList.
        m_Dispatcher.Dispatch(Event.OpenPatternList);
        ResourceManager
            .I.Load<RoboCustomLeg>(string.Format(LEG_DATA_FORMAT, User.GetCurrentEquipmentModelId(EquipmentType.Leg)))
            .ToFuture()
            .ObserveSuccess(leg =>
            {
                param.LegData = leg;
                Parameter.MapUIStacker.Push<UIMapCustomListPattern>(UIMapCustomListPattern.AssetPath, param);
            });
    }

    /// <summary>Closes a list. When something has changed, it stays until the server has answered.</summary>
    void CloseList(EquipmentType type, List<string> looked, bool isChanged, Action revert)
    {
        // The common way out for each answer. EndZoomUp comes first because it pops the zoom
        // screen if that is open; the other way round, the first Pop would take the zoom screen
        // instead of the list.
        void Return()
        {
            EndZoomUp();
            Parameter.MapUIStacker.Pop(() => m_Dispatcher.Dispatch(MapCameraManager.ReceiveEvent.EndChangeParts, type));
        }

        // With a change, a refusal first undoes it through the screen's own revert and then
        // closes. Without one, only the looked-at ids are sent, and the list closes whether or not
        // the server accepts them.
        if (isChanged)
            Keep(looked, Return, () =>
            {
                revert();
                Return();
            });
        else
            MapNetworkCustomCancel.Request(
                new()
                {
                    UserEquipmentIds = [.. looked],
                    OnSuccess = _ => Return(),
                    OnNotification = Return,
                }
            );
        // Follows the sending of the request and doesn't wait for the answer, unlike the pop in
        // Return.
        if (type == EquipmentType.Pattern)
            m_Dispatcher.Dispatch(Event.ClosePatternList);
    }

    /// <summary>Tells the server how the robot is dressed now.</summary>
    void Keep(List<string> looked, Action onKept, Action onRefused)
    {
        var character = User.UserCharacter!;
        // The player may have chosen another one when the answer comes.
        var texture = character.TextureType;
        m_Dispatcher.Dispatch(
            MapPlayerManager.ReceiveEvent.RequestCustomEquip,
            new MapNetworkCustomEquipParam
            {
                UserCharacter = character,
                UserEquipmentIds = [.. looked],
                OnSuccess = _ =>
                {
                    // Only an accepted finish becomes the new baseline. If 2 was sent and 3 chosen
                    // meanwhile, 2 is kept, so OnFinish still sees a difference and sends 3.
                    m_KeptTexture = texture;
                    onKept();
                },
                OnNotification = onRefused,
            }
        );
    }

    /// <summary>Shows the robot alone, large, before a plain ground; the player turns it.</summary>
    [EventHandler(UIMapCustomListPattern.ColorEvent.OnCustomZoomUp)]
    void OnCustomZoomUp()
    {
        // Data and background load side by side. The background's callback then waits for the
        // data, so ZoomUp runs only when both are there, whichever comes first.
        var data = ResourceManager.I.Load<MapCustomZoomData>(ZoomDataPath).ToFuture();
        Parameter.MapUICreator.CreateBackGround(ZoomBackPath, ZoomBackName, ZoomBackDistance, _ =>
            data.ObserveSuccess(ZoomUp)
        );
    }

    void ZoomUp(MapCustomZoomData data)
    {
        // The player may have left the list while this was loading.
        if (Parameter.MapUIStacker.Peak is not UIMapCustomListPattern)
        {
            Parameter.MapUICreator.ClearBackGround();
            return;
        }
        var camera = Parameter.MainCamera!;
        // Saved before the controller is created, which takes over the camera; afterwards the old
        // place could no longer be read from it.
        m_PrevCameraPos = camera.Transform.Position;
        m_PrevCameraRotation = camera.Transform.Rotation;
        m_CustomCameraController = MapCustomZoomUpCameraController.Create(camera, m_Dispatcher);
        Parameter.MapUIStacker.Push<UIMapCustomZoomUp>(
            UIMapCustomZoomUp.AssetPath,
            new UIMapCustomZoomUp.Param { OnClose = EndZoomUp }
        );
        m_Dispatcher.Dispatch(Event.StartCustomZoom, data.ScreenGradient);
    }

    /// <summary>
    /// Reached from the zoom screen's OnClose and from the closing of the list. The null check
    /// makes a call without a zoom do nothing, so no other screen is popped by mistake.
    /// </summary>
    void EndZoomUp()
    {
        if (m_CustomCameraController is null)
            return;
        Parameter.MapUIStacker.Pop();
        Parameter.MapUICreator.ClearBackGround();
        var camera = Parameter.MainCamera!.Transform;
        // The camera goes to the controller's own parent before the controller's object is
        // destroyed, so that it isn't destroyed along with it. Place and scale are set after the
        // move, since a new parent can change them.
        camera.Object.SetParent(m_CustomCameraController.Object.Parent, false);
        camera.Place(m_PrevCameraPos, m_PrevCameraRotation);
        camera.LocalScale = Vector3.One;
        m_CustomCameraController.Object.Destroy();
        m_CustomCameraController = null;
        m_Dispatcher.Dispatch(Event.EndCustomZoom);
    }
}
