using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;
using EffectType = Brevant.RoboCustomLowerParameter.EffectType;

// Opens a treasure box: asks the server, puts robot and camera in their places, plays the opening, and lists the contents.
public partial class MapTreasureBoxManager
{
    const float TreasureBoxToDistance = 1.6f,
        CameraShift = .25f;
    static readonly Vector3 TreasureBoxCameraPos = new(7.5f, 8.3f, 7.5f),
        TreasureBoxCameraAngle = new(39, 225, 0);

    /// <summary>World units that the robot keeps from the middle of a box, so that it doesn't stand in it.</summary>
    const float EdgeDistance = 1.85f;

    /// <summary>A box that the robot has fished out of the water.</summary>
    public class DropTreasureBoxParam
    {
        public Treasure Treasure;
        public CommonItem[] DropItems = [];
        public CommonItem[] UnacquiredDropItems = [];

        /// <summary>Called with the ids of what the player threw away to make room.</summary>
        public Action<string[]>? OnComp;
    }

    public class StartTreasureBoxParam
    {
        /// <summary>Set when the camera shows the opening.</summary>
        public MapCameraManager.CameraTransInfo? CameraInfo;
        public Quest[]? ClearedQuests;
        public Quest[]? ClearedRewardLessQuests;

        /// <summary>Quests that have a new goal now.</summary>
        public Quest[]? ProgressedQuests;
        public Signboard[]? Signboards;
    }

    /// <summary>The contents of a box, whether it stood on the map, in a dungeon or came out of the water.</summary>
    record Contents(
        CommonItem[] Given,
        CommonItem[] Left,
        Quest[]? Cleared = null,
        Quest[]? ClearedRewardless = null,
        Quest[]? Progressed = null,
        Signboard[]? Signboards = null
    )
    {
        public StartTreasureBoxParam Told(MapCameraManager.CameraTransInfo? camera = null) =>
            new()
            {
                CameraInfo = camera,
                ClearedQuests = Cleared,
                ClearedRewardLessQuests = ClearedRewardless,
                ProgressedQuests = Progressed,
                Signboards = Signboards,
            };
    }

    [NonSerialized]
    Contents? m_Contents;

    [NonSerialized]
    DropTreasureBoxParam? m_Drop;

    string[] m_RemovedIds = [];
    Vector3 m_PlayerPositionCache;
    Quaternion m_PlayerRotationCache;

    MapCharacter Robot => m_Map.PlayerManager.Chara!;

    void OnItemBoxInArea(MapTreasureBox box)
    {
        m_Target = box;
        Dispatcher.Dispatch(Event.NearTreasureBox);
    }

    public void OfferAgain()
    {
        if (m_Target.Exists() && m_Target.IsOffered && Robot.EventCollider.Enabled)
            Dispatcher.Dispatch(Event.NearTreasureBox);
    }

    void OnItemBoxOutArea() => Dispatcher.Dispatch(Event.LeaveTreasureBox);

    [EventHandler(UIMapOverhead.Event.OnClickTreasureOpen)]
    void OnClickTreasureOpen()
    {
        if (!m_Target.Exists())
            return;
        Robot.DisableMove();
        Robot.PlayIdleImmidiate();
        m_PlayerPositionCache = Robot.Transform.Position;
        m_PlayerRotationCache = Robot.RotateRoot!.Rotation;
        if (m_Drop is null)
            RequestTreasureBox([], [], contents =>
            {
                m_Contents = contents;
                Stage();
            });
    }

    /// <summary>Moves the robot out of a box that it stands in. A box that it has just fished out is in front of it anyway.</summary>
    void KeepOutside(MapTreasureBox box)
    {
        if (m_Drop is null && !box.IsOpened && box.Active)
            m_Map.PlayerManager.KeepAway(box.Transform.Position, EdgeDistance, box.DungeonData is not null);
    }

    void RequestTreasureBox(string[] removedIds, long[] abandonedIds, Action<Contents> onSuccess)
    {
        // This must be checked before the request, whose answer removes the items from the bag.
        var isRecovery = IsAnyRecovery(removedIds, abandonedIds);
        var treasure = m_Target!.Treasure;
        if (m_Target.DungeonData is { } dungeon)
        {
            NamedAreaNetworkOpenTreasureBox.Request(
                new NamedAreaNetworkOpenTreasureBoxParam
                {
                    UniqueID = treasure.UniqueId,
                    NamedAreaId = dungeon.NamedArea?.Id ?? 0,
                    RemoveUserConsumableItemIds = removedIds,
                    AbandonConsumableItemIds = abandonedIds,
                    OnNotification = OnRefused,
                    OnSuccess = answer =>
                        OnOpened(
                            new(
                                answer.DropItems,
                                answer.UnacquiredDropItems,
                                answer.ClearedRewardQuests(),
                                answer.ClearedRewardLessQuests(),
                                Signboards: answer.Signboards
                            ),
                            answer.UserDataSet
                        ),
                }
            );
            return;
        }
        var param = new MapNetworkOpenTreasureBoxParam
        {
            UniqueID = treasure.UniqueId,
            RemoveUserConsumableItemIds = removedIds,
            AbandonConsumableItemIds = abandonedIds,
            OnNotification = OnRefused,
            OnSuccess = answer =>
            {
                if (answer.UserDataSet?.Stamina is { } stamina)
                    Dispatcher.Dispatch(MapPlayerStaminaController.ReceiveEvent.SyncStamina, stamina);
                OnOpened(
                    new(
                        answer.DropItems,
                        answer.UnacquiredDropItems,
                        answer.ClearedRewardQuests(),
                        answer.ClearedRewardLessQuests(),
                        answer.ProgressedQuests
                    ),
                    answer.UserDataSet
                );
            },
        };
        param.Tell(m_Map.PlayerManager.SendLocationData, Dispatcher);
        param.LatLng = treasure.LatLng;
        MapNetworkOpenTreasureBox.Request(param);
        Dispatcher.Dispatch(MapPlayerStaminaManager.ReceiveEvent.Clear);

        void OnOpened(Contents contents, UserDataSet? state)
        {
            if (isRecovery && state?.Stamina is { } stamina)
                Dispatcher.Dispatch(Event.TrashRecoverItem, stamina.Amount);
            onSuccess(contents);
        }
    }

    /// <summary>True when one of the discarded items restores strength. Such an item works at once when it is thrown away.</summary>
    public static bool IsAnyRecovery(string[] removedIds, long[] abandonedIds)
    {
        var held = UserManager.I.UserConsumeItemList ?? [];
        var kinds = held.Where(item => removedIds.Contains(item.UserConsumableItemId))
            .Select(item => (long)item.ConsumableItemId)
            .Concat(abandonedIds)
            .ToArray();
        return MasterDataManager.I.ConsumableItemList?.Any(item =>
                kinds.Contains(item.ConsumableItemId) && item.ItemEffectType == (int)ItemEffectType.StaminaRecovery
            ) == true;
    }

    /// <summary>Lets the robot walk on. An error message has told the player why the box stays closed.</summary>
    void OnRefused()
    {
        Robot.EnableMove();
        Dispatcher.Dispatch(Event.OnOpenTreasureNotificationError);
        // A box that was asked for the rest of what it held is gone by now.
        if (m_Target.Exists())
            Dispatcher.Dispatch(Event.NearTreasureBox);
    }

    void Stage()
    {
        var (box, contents, camera) = (m_Target!, m_Contents!, m_Map.MainCamera.Transform);
        Dispatcher.Dispatch(
            Event.StartTreasureBox,
            contents.Told(
                new()
                {
                    Position = box.Transform.Position + TreasureBoxCameraPos + camera.Right * CameraShift,
                    Angle = TreasureBoxCameraAngle,
                }
            )
        );
        Robot.Transform.Position =
            box.Transform.Position + (box.Transform.Forward with { Y = 0 }) * TreasureBoxToDistance;
        Robot.SetRotation(Rotations.Look(-box.Transform.Forward with { Y = 0 }, Vector3.UnitY));
        Robot.SetTreasure();
        box.Open([.. contents.Given, .. contents.Left], camera);
        ActivateLegEffects(false);
        Dispatcher.Dispatch(Event.OpenTreasureBox);
    }

    void ActivateLegEffects(bool isActive)
    {
        foreach (var type in (ReadOnlySpan<EffectType>)[(EffectType)0, (EffectType)1])
            Dispatcher.Dispatch(
                MapPlayerManager.ReceiveEvent.ActivateLegEffect,
                new RoboEquipEffectController.PartsEffActivateParam(type, isActive)
            );
    }

    /// <summary>Lists the contents when the opening has been played.</summary>
    void OnItemBoxFinish()
    {
        if (m_Contents is { } contents)
            Dispatcher.Dispatch(
                MapStateMainOpenTreasure.Event.OpenUI,
                new UIMapTreasureBox.Param
                {
                    Dispatcher = Dispatcher,
                    DropItem = contents.Given,
                    UnacquiredDropItems = contents.Left,
                    ProgressQuests = contents.Progressed ?? [],
                    ClearedRewardlessQuests = contents.ClearedRewardless ?? [],
                }
            );
    }

    [EventHandler(UIMapTreasureBox.Event.Close)]
    void OnCloseUIMapTreasureBox() =>
        m_Map.UIManager.Pop(() =>
        {
            var left = m_Contents?.Left ?? [];
            if (Array.Exists(left, item => item.Type == CommonItemType.ConsumableItem))
                OpenUIItemOverflow(left);
            else
                End(isAnythingLeft: left.Length > 0);
        });

    void End(bool isAnythingLeft)
    {
        IsGrabTreasure = isAnythingLeft;
        Dispatcher.Dispatch(Event.AllCloseTreasureUI);
    }

    /// <summary>Lets the player make room in the bag, or leave in the box what doesn't fit. The box then appears again after this one has closed.</summary>
    void OpenUIItemOverflow(CommonItem[] left)
    {
        var param = UIMapItemList.Param.Create(UIMapItemList.Type.ItemOverflow, Dispatcher, () =>
            CloseUIItemOverflow(() => End(isAnythingLeft: true))
        );
        param.UnacquiredDropConsumeItems =
        [
            .. from item in left
            where item.Type == CommonItemType.ConsumableItem
            from number in Enumerable.Range(0, item.Amount)
            select new UIMapItemList.UnacquiredDropConsumeItem(
                item,
                MasterDataManager.I.FindConsumableItem(item.Id)!,
                number
            ),
        ];
        param.OnTrash = (removedIds, abandonedIds) =>
            CloseUIItemOverflow(() =>
            {
                m_RemovedIds = removedIds;
                RequestTreasureBox(removedIds, abandonedIds, contents =>
                    Dispatcher.Dispatch(Event.ReOpenTreasureBox, contents.Told())
                );
                End(isAnythingLeft: false);
            });
        Dispatcher.Dispatch(Event.OpenUIItemOverflow);
        m_Map.UIManager.Push<UIMapItemList>(UIMapItemList.AssetPath, param);
    }

    /// <summary>Closes the list with any dialog that is still open on it, and the picture of the town behind it.</summary>
    void CloseUIItemOverflow(Action onClosed)
    {
        m_Map.UIManager.PopTo<UICaptureImage3DScene>(onClosed);
        Dispatcher.Dispatch(Event.CloseUIItemOverflow);
    }

    [EventHandler(MapStateMainOpenTreasure.Event.Finish)]
    void OnUIClose()
    {
        if (m_Contents is null || m_Target is not { } box)
            return;
        box.Close();
        Robot.Transform.Position = m_PlayerPositionCache;
        Robot.SetRotation(m_PlayerRotationCache);
        Robot.EnableMove();
        m_List.Remove(box.ID);
        Dispatcher.Dispatch(Event.EndTreasureBox, box);
        ActivateLegEffects(true);
        foreach (var piece in m_Contents.Given.Where(item => item.Type == CommonItemType.GiftPiece))
            Dispatcher.Dispatch(UIMapCollectYell.ReceiveEvent.Fire, piece);
        m_Drop?.OnComp?.Invoke(m_RemovedIds);
        if (IsGrabTreasure)
            Add(
                box.Treasure,
                m_Drop is null ? box.Transform.Position : box.Treasure.CreatePos(m_Map.GoogleMapManager),
                box.DungeonData
            );
        m_Target = null;
        m_Contents = null;
        m_Drop = null;
        m_RemovedIds = [];
        IsGrabTreasure = false;
    }

    /// <summary>Opens a box that the robot has fished out, in front of the robot. The server has given the contents already. What doesn't fit into the bag stays in a box ashore, at the place in its data.</summary>
    [EventHandler(ReceiveEvent.DropTreasureBox)]
    void DropTreasureBox(DropTreasureBoxParam param)
    {
        m_Drop = param;
        m_Target = Create(param.Treasure, m_Map.PlayerManager.PlayerPos, null, null, null, OnItemBoxFinish);
        Dispatcher.Dispatch(UIMapOverhead.Event.OnClickTreasureOpen);
        Run(OpenDropTreasure());
    }

    IEnumerator OpenDropTreasure()
    {
        yield return null;
        m_Contents = new(m_Drop!.DropItems, m_Drop.UnacquiredDropItems);
        Stage();
    }
}
