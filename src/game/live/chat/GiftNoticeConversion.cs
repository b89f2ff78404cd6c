/*
 * Copies a SyncGiftCommand field by field into a new GiftNoticeData. Apart from the plain copies,
 * ObjectID becomes GiftID, CutInType becomes UserNoticeType, and the profile picture's address
 * passes through WebRequestImage.RestoreUserIconUrl. The ranking plate fields keep their flat
 * form, which RankingPlates can turn into an object.
 */
using Quorix;
using Quorix.Pelloma.Media;

namespace Brevant.Live;

public static class GiftNoticeConversion
{
    /// <summary>Converts a gift message of a game to the live's own format.</summary>
    public static GiftNoticeData ToNotice(this SyncGiftCommand command) =>
        new()
        {
            ID = command.ID,
            UserID = command.UserID,
            Name = command.Name,
            GiftID = command.ObjectID,
            Level = command.Level,
            Message = command.Message,
            ProfImgURL = WebRequestImage.RestoreUserIconUrl(command.ProfImgURL),
            UserNoticeType = command.CutInType,
            RankingPlateType = command.RankingPlateType,
            RankingPlateID = command.RankingPlateID,
            RankingPlateRank = command.RankingPlateRank,
            RankingPlatePath = command.RankingPlatePath,
            RankingPlateColor = command.RankingPlateColor,
            RankingPlateIsVisibleRank = command.RankingPlateIsVisibleRank,
        };
}
