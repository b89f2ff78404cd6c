using System.Globalization;
using System.Reflection;
using Brevant;
using Brevant.Net;
using LocalServers.Game;

namespace Tests.Game;

/// <summary>
/// Compares what the game knows of the user's belongings with what the servers keep of them: he would notice a difference at his next start.
/// Progress in the story and its quests isn't compared, since many tests set it at the servers while the game runs.
/// </summary>
static class KeptLook
{
    /// <summary>A line for each thing that only one side knows; those that the game has missed begin with `-`.</summary>
    public static string Difference(GameServer server)
    {
        if (!UserManager.IsValid() || UserManager.I.UserDataSet is null || UserManager.I.UserData is not { } user)
            return "";
        var (known, kept) = (Known(UserManager.I), Kept(server, user.Id));
        return string.Join(
            '\n',
            kept.Except(known).Select(line => $"- {line}").Concat(known.Except(kept).Select(line => $"+ {line}"))
        );
    }

    static string[] Known(UserManager game)
    {
        var set = game.UserDataSet!;
        return Tell([
            game.UserItemList,
            game.UserConsumeItemList,
            game.UserGiftList,
            game.UserPieceList,
            game.UserOrnamentList,
            game.UserOrnamentSetList,
            game.UserBookList,
            game.UserLiveList,
            game.UserEquipmentSetList,
            game.UserCityList,
            game.UserStationList,
            set.UserPellomaStatusList,
            set.UserCommentLevelList,
            set.UserMyRoomCatalogList,
            set.UserMyRoomShopItemGroupList,
            new object?[]
            {
                set.CurrentGold,
                set.UserMileage,
                set.UserSnsInfo,
                set.UserParameter,
                set.UserKizunaPoint,
                game.UserCharacter,
            },
        ]);
    }

    static string[] Kept(GameServer server, string user)
    {
        var set = UserState.Load(server.Store, user);
        return Tell([
            set.UserItems,
            set.UserConsumableItems,
            set.UserGiftItems,
            set.UserGiftPieces,
            set.UserOrnamentItems,
            set.UserOrnamentItemSetList,
            set.UserGiftItemBookList,
            set.UserLiveList,
            set.UserEquipmentSetList,
            set.UserCities,
            set.UserStations,
            set.UserPellomaStatusList,
            set.UserCommentLevelList,
            set.UserMyRoomCatalogList,
            set.UserMyRoomShopItemGroupList,
            new object?[]
            {
                set.CurrentGold,
                set.UserMileage,
                set.UserSnsInfo,
                set.UserParameter,
                set.UserKizunaPoint,
                set.UserCharacter,
            },
        ]);
    }

    static string[] Tell(IEnumerable<object?>?[] lists) =>
        [
            .. from list in lists
            from record in list ?? []
            where record is not null
            from field in record.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public)
            // An address may be written in two ways, and the game knows before the servers how worn a leg is and what he has looked at.
            where !field.IsDefined(typeof(NonSerializedAttribute), false)
            where
                !field.Name.EndsWith("Url")
                && field.Name is not (nameof(UserEquipmentSet.Durability) or nameof(UserMyRoomShopItemGroup.IsNewBadge))
            let value = field.GetValue(record)
            where value is IConvertible and not DateTime and not 0 and not false and not "" and not 0d and not 0f
            let words = Convert.ToString(value, CultureInfo.InvariantCulture)
            // The game has an entry also for some things that the player doesn't.
            where words != UserState.IdOf(record)
            select $"{record.GetType().Name} {UserState.IdOf(record)} {field.Name} {words}",
        ];
}
