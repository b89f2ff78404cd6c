/*
 * Handles the robot's equipment and consumables on the server: listing, equipping and cancelling
 * parts, clearing new badges, and using or removing items. Equipping, using and removing are
 * reports, sent with MapRequest.SendReport, which adds the robot's position and movements and has
 * the passed positions forgotten after a success. Their params therefore need a call to Tell, or
 * the same fields set by hand, before Request. Listing, cancelling and clearing badges use plain
 * Send and carry no position. Input is blocked during all of them.
 */
using Brevant;
using Brevant.Net;

// The robot's parts, and what it carries.

public class MapNetworkCustomPartsListParam : MapRequestParam<EquipmentListResponse>
{
    public EquipmentType EqipmentType;
}

public static class MapNetworkCustomPartsList
{
    /// <summary>
    /// The type goes out as its number, so renumbering EquipmentType would change what this asks
    /// the server for.
    /// </summary>
    public static void Request(MapNetworkCustomPartsListParam param) =>
        MapRequest.Send(new EquipmentListApi { Param = { EquipmentType = (int)param.EqipmentType } }, param);
}

public class MapNetworkCustomEquipParam : MapReportParam<EquipmentEquipResponse>
{
    public UserCharacter UserCharacter;
    public string[] UserEquipmentIds;
    public bool IsEnabledEnemyBoostEquipment;
    public bool IsEnabledSearchBoostEquipment;
    public bool FromQuestRewardDialog;
}

public static class MapNetworkCustomEquip
{
    /// <summary>
    /// Leaves the position fields out because SendReport writes them after this initializer has
    /// run; values set for them here would be overwritten.
    /// </summary>
    public static void Request(MapNetworkCustomEquipParam param) =>
        MapRequest.SendReport(
            new EquipmentEquipApi
            {
                Param =
                {
                    UserCharacter = param.UserCharacter,
                    UserEquipmentIds = param.UserEquipmentIds,
                    IsEnabledEnemyBoostEquipment = param.IsEnabledEnemyBoostEquipment,
                    IsEnabledSearchBoostEquipment = param.IsEnabledSearchBoostEquipment,
                    FromQuestRewardDialog = param.FromQuestRewardDialog,
                },
            },
            param
        );
}

public class MapNetworkCustomCancelParam : MapRequestParam<EquipmentCancelResponse>
{
    public string[] UserEquipmentIds;
}

public static class MapNetworkCustomCancel
{
    public static void Request(MapNetworkCustomCancelParam param) =>
        MapRequest.Send(new EquipmentCancelApi { Param = { UserEquipmentIds = param.UserEquipmentIds } }, param);
}

public class MapNetworkItemDisableAllNewBadgeForConsumableParam
    : MapRequestParam<ItemDisableAllNewBadgeForConsumableResponse>;

public static class MapNetworkItemDisableAllNewBadgeForConsumable
{
    public static void Request(MapNetworkItemDisableAllNewBadgeForConsumableParam param) =>
        MapRequest.Send(new ItemDisableAllNewBadgeForConsumableApi(), param);
}

public class MapNetworkItemDisableBadgeParam : MapRequestParam<ItemDisableNewBadgeResponse>
{
    public string UserConsumableItemId;
    public int ItemId;
}

public static class MapNetworkItemDisableBadge
{
    /// <summary>
    /// Both ids are sent as given. A caller who sets just one sends the other at its default, null
    /// or 0.
    /// </summary>
    public static void Request(MapNetworkItemDisableBadgeParam param) =>
        MapRequest.Send(
            new ItemDisableNewBadgeApi
            {
                Param = { UserConsumableItemId = param.UserConsumableItemId, ItemId = param.ItemId },
            },
            param
        );
}

/// <summary>Sent by the player manager, which adds where the robot is.</summary>
public class ItemUseConsumableParam : MapReportParam<ItemUseConsumableResponse>
{
    public string UserConsumableItemId;
    public MiniMapIconType DestinationMiniMapIconType;
    public int? DestinationQuestId;

    /// <summary>Where the player has chosen to go; empty while the story leads him.</summary>
    public LatLng Destination;
}

public static class MapNetworkUseConsumable
{
    /// <summary>
    /// Destination is separate from the robot's own position: its Lat and Lng are copied here in
    /// every case, also when no place has been chosen, while SendReport adds the param's LatLng.
    /// </summary>
    public static void Request(ItemUseConsumableParam param) =>
        MapRequest.SendReport(
            new ItemUseConsumableApi
            {
                Param =
                {
                    UserConsumableItemId = param.UserConsumableItemId,
                    DestinationMiniMapIconType = param.DestinationMiniMapIconType,
                    DestinationQuestId = param.DestinationQuestId,
                    DestinationLatitude = param.Destination.Lat,
                    DestinationLongitude = param.Destination.Lng,
                },
            },
            param
        );
}

public class ItemNetworkRemoveConsumableParam : MapReportParam<ItemRemoveConsumableResponse>
{
    public string[] UserConsumableItemIds;

    /// <summary>If true, discarded items that can charge the robot do so at once.</summary>
    public bool UseRecoveryItem;
}

public static class ItemNetworkRemoveConsumable
{
    /// <summary>
    /// UseRecoveryItem is false unless set, so by default the request asks for the items to be
    /// removed without charging the robot.
    /// </summary>
    public static void Request(ItemNetworkRemoveConsumableParam param) =>
        MapRequest.SendReport(
            new ItemRemoveConsumableApi
            {
                Param =
                {
                    UserConsumableItemIds = param.UserConsumableItemIds,
                    UseRecoveryItem = param.UseRecoveryItem,
                },
            },
            param
        );
}
