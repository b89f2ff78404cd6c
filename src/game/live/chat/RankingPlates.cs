/*
 * Converts between the flat ranking plate fields of chat and gift messages and a single
 * UserRankingPlate object. Type 0 means no plate, and reading it gives null. Writing copies the
 * plate's values into the message, as LiveCommentSender does for a comment before it is sent.
 */
using Brevant.Net;
using Quorix.Pelloma.Media;

namespace Brevant.Live;

/// <summary>Returns a viewer's ranking plate for his comments and gifts, or null.</summary>
public static class RankingPlates
{
    /// <summary>
    /// Builds a new object with each call, so replacing its values doesn't alter the message.
    /// </summary>
    public static UserRankingPlate? GetRankingPlate(this ChatData chat) =>
        chat.RankingPlateType == 0
            ? null
            : new UserRankingPlate
            {
                RankingType = (RankingType)chat.RankingPlateType,
                RankingPlateId = chat.RankingPlateID,
                Rank = chat.RankingPlateRank,
                AssetPath = chat.RankingPlatePath,
                Color = chat.RankingPlateColor,
                IsVisibleRank = chat.RankingPlateIsVisibleRank,
            };

    /// <summary>
    /// Reads the same six fields as the chat version; a field added to one has to be added to the
    /// other, and to both setters.
    /// </summary>
    public static UserRankingPlate? GetRankingPlate(this GiftNoticeData notice) =>
        notice.RankingPlateType == 0
            ? null
            : new UserRankingPlate
            {
                RankingType = (RankingType)notice.RankingPlateType,
                RankingPlateId = notice.RankingPlateID,
                Rank = notice.RankingPlateRank,
                AssetPath = notice.RankingPlatePath,
                Color = notice.RankingPlateColor,
                IsVisibleRank = notice.RankingPlateIsVisibleRank,
            };

    public static void SetRankingPlate(this ChatData chat, UserRankingPlate? plate)
    {
        // Null doesn't clear anything: a message that already has a plate keeps it.
        if (plate is null)
            return;
        // The message holds the type as an sbyte, so only values from -128 to 127 come back
        // unchanged.
        chat.RankingPlateType = (sbyte)plate.RankingType;
        chat.RankingPlateID = plate.RankingPlateId;
        chat.RankingPlateRank = plate.Rank;
        chat.RankingPlatePath = plate.AssetPath;
        chat.RankingPlateColor = plate.Color;
        chat.RankingPlateIsVisibleRank = plate.IsVisibleRank;
    }

    public static void SetRankingPlate(this GiftNoticeData notice, UserRankingPlate? plate)
    {
        if (plate is null)
            return;
        notice.RankingPlateType = (sbyte)plate.RankingType;
        notice.RankingPlateID = plate.RankingPlateId;
        notice.RankingPlateRank = plate.Rank;
        notice.RankingPlatePath = plate.AssetPath;
        notice.RankingPlateColor = plate.Color;
        notice.RankingPlateIsVisibleRank = plate.IsVisibleRank;
    }
}
