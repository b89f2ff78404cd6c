/*
 * Copies the ids from the parameter into the API call and hands the same parameter to
 * MapRequest.Send, because it also carries the caller's callbacks.
 */
using Brevant.Net;

public class NamedAreaNetworkOpenTreasureBoxParam : MapRequestParam<NamedAreaOpenTreasureResponse>
{
    public string UniqueID;
    /// <summary>
    /// The box manager sends 0 when the dungeon has no named area.
    /// </summary>
    public int NamedAreaId;
    /// <summary>
    /// Both lists stay empty at the first opening, when nothing is discarded.
    /// </summary>
    public string[] RemoveUserConsumableItemIds = [];
    public long[] AbandonConsumableItemIds = [];
}

/// <summary>Opens a treasure box in a dungeon.</summary>
public static class NamedAreaNetworkOpenTreasureBox
{
    public static void Request(NamedAreaNetworkOpenTreasureBoxParam param) =>
        MapRequest.Send(
            new NamedAreaOpenTreasureApi
            {
                Param =
                {
                    UniqueId = param.UniqueID,
                    NamedAreaId = param.NamedAreaId,
                    RemoveUserConsumableItemIds = param.RemoveUserConsumableItemIds,
                    AbandonConsumableItemIds = param.AbandonConsumableItemIds,
                },
            },
            param
        );
}
