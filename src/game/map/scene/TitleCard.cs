using Brevant;

/// <summary>The card over a cover that tells where the robot goes.</summary>
static class TitleCard
{
    public const string Plate = "LocationRoot/PrefecturesWindow",
        English = "LocationRoot/EnglishTitleWindow/Prefectures";

    /// <summary>Creates a cover with a card that comes and goes with it. `write` gets the card's cover once it is there.</summary>
    public static TransitionController CreateTransition(
        Component owner,
        string coverName,
        string cardName,
        Action<SceneObject> write
    )
    {
        var card = MapTransition.CreateTransition(MapTransition.Named(cardName, offset: 1), null, null, null);
        card.Config.OnCreate = made => write(made.Object);
        var cover = MapTransition.CreateTransition(MapTransition.Named(coverName), null, null, null);
        cover.Config.OnStartOut = () => owner.Run(card.RequestOut());
        cover.Config.OnStartIn = () => owner.Run(card.RequestIn());
        return cover;
    }

    /// <summary>Names the place on the card of a cover, which is returned if there is one.</summary>
    public static SceneObject? Write(SceneObject cover, string name, string prefecture, string english)
    {
        var card = cover.Find("Root/TitleRoot") ?? cover.Find("DungeonTransitionTitleRoot/TitleRoot");
        Write(card, "Title", name);
        Write(card, Plate + "/Prefectures", prefecture);
        Write(card, English, english);
        return card;
    }

    static void Write(SceneObject? card, string place, string text)
    {
        if (card?.Find(place)?.Get<Text>() is { } line)
            line.Value = text;
    }
}
