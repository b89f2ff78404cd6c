/*
 * Maps between single records in the store and the fields of UserDataSet, by the type of the
 * record. The map Fields is built once by reflection, and both Add and Load rely on it: Load fills
 * a whole set from the store, Add puts one more record into a set. IdOf gives the key under which
 * a record is saved, which is empty for kinds without an id of their own here.
 */
using System.Reflection;
using Brevant.Net;

namespace LocalServers.Game;

/// <summary>The parts of a user's state that the client caches: each lies in the store under its type, and travels in the field of that type.</summary>
static class UserState
{
    /// <summary>
    /// An array field is keyed by its element type, so X[] is found under X. ToDictionary throws
    /// when two fields share a type, so a field added to UserDataSet with a type already present
    /// must be excluded here by name.
    /// </summary>
    static readonly Dictionary<Type, FieldInfo> Fields = typeof(UserDataSet)
        .GetFields()
        .Where(field =>
            field.Name is not ("UserCommentLevel" or "NearestQuestLocation" or "OpenChildQuestLocation")
            && !field.FieldType.IsValueType
        )
        .ToDictionary(field => field.FieldType.GetElementType() ?? field.FieldType);

    /// <summary>The key of a record among those of its kind.</summary>
    public static string IdOf(object record) =>
        record switch
        {
            UserItem item => item.ItemId.ToString(),
            UserConsumableItem item => item.UserConsumableItemId,
            UserGiftItem gift => gift.GiftItemId.ToString(),
            UserGiftPiece piece => piece.GiftItemId.ToString(),
            UserOrnamentItem ornament => ornament.OrnamentItemId.ToString(),
            UserOrnamentItemSet set => set.OrnamentItemSetId.ToString(),
            UserMyRoomObject furniture => furniture.UserMyRoomObjectId,
            UserMyRoomDecoration decoration => decoration.UserMyRoomDecorationId,
            UserMyRoomStorage storage => storage.UserMyRoomStorageId,
            UserMyRoomCatalog catalog => catalog.UserMyRoomCatalogId,
            UserMyRoomShopItem article => article.MyRoomShopItemId.ToString(),
            UserMyRoomShopItemGroup group => group.MyRoomShopItemGroupId.ToString(),
            UserPellomaStatus status => status.PellomaId.ToString(),
            UserCommentLevel level => level.PellomaId.ToString(),
            UserLive live => live.LiveId.ToString(),
            UserCity city => city.CityId.ToString(),
            UserStation station => station.CityId.ToString(),
            UserEquipmentSet part => part.UserEquipmentId,
            UserGiftItemBook page => page.GiftItemBookId.ToString(),
            UserSideEpisode episode => episode.SideEpisodeId.ToString(),
            UserQuest quest => quest.QuestId.ToString(),
            _ => "",
        };

    /// <summary>
    /// The record's exact type must have a field in the map, or the lookup throws. A single field
    /// is overwritten; an array grows by one, and ids aren't compared, so adding the same record
    /// twice lists it twice.
    /// </summary>
    public static void Add(UserDataSet set, object record)
    {
        var field = Fields[record.GetType()];
        if (!field.FieldType.IsArray)
        {
            field.SetValue(set, record);
            return;
        }
        var list = (Array?)field.GetValue(set);
        // Arrays can't grow, so a longer one is made: with two records before, it has length 3 and
        // the new one goes to index 2. A null array counts as length 0.
        var longer = Array.CreateInstance(record.GetType(), (list?.Length ?? 0) + 1);
        list?.CopyTo(longer, 0);
        longer.SetValue(record, longer.Length - 1);
        field.SetValue(set, longer);
    }

    public static UserDataSet Load(UserStore store, string user)
    {
        var set = new UserDataSet();
        foreach (var (type, field) in Fields)
        {
            var records = store.All(type, user);
            if (!field.FieldType.IsArray)
            {
                // Null when the user has no such record.
                field.SetValue(set, records.FirstOrDefault());
                continue;
            }
            // Created with the element type, because SetValue refuses an object[] for a typed
            // field. Without records the field gets an empty array, not null.
            var list = Array.CreateInstance(type, records.Count);
            ((System.Collections.ICollection)records).CopyTo(list, 0);
            field.SetValue(set, list);
        }
        return set;
    }
}
