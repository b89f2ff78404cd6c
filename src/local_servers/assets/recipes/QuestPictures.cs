using LocalServers.Tables;
using Pictures;
using Pictures.Things;

namespace LocalServers.Assets.Recipes;

/// <summary>Each quest shows who asks for it; that of a prefecture shows what is lost there.</summary>
sealed class QuestPictures : IRecipe
{
    public IEnumerable<ContentFile> Files(ContentFolder content)
    {
        string[] neighbours = [.. content.Table("neighbours").Rows.Select(row => row["Name"])];
        return content.Tables.Quests.SelectMany(quest =>
        {
            var draw = Draw(quest);
            // The list and the quest's own page each ask by a name of their own.
            return ((string[])["thumbnail", "thumbnail_small"]).Select(name =>
                ContentFile.Drawn($"{quest.PicturePath}.bundle/{name}.png", typeof(Photo), quest.Asker, draw)
            );
        });

        Func<byte[]> Draw(QuestRule quest)
        {
            if (quest.GiantGift is { } gift)
                return () => Poster.Face(Gifts.Of(gift) ?? Signs.Parcel(gift), Kit.Sky);
            if (Array.IndexOf(neighbours, quest.Asker) is >= 0 and var number)
                return () => Townsfolk.Portrait(number);
            var performer = Array.Find(content.Tables.Performers, one => one.ShortName == quest.Asker);
            return performer is null
                ? () => Poster.Face(Townsfolk.PostBox(), Kit.Cream)
                : () => Poster.Face(Faces.Of(performer.PellomaId)!, PictureRecipe.Colour(performer.BgThemeColor));
        }
    }
}
