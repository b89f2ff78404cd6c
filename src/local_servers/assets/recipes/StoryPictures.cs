using Brevant.Net;
using Figures;
using LocalServers.Tables;
using Pictures;

namespace LocalServers.Assets.Recipes;

/// <summary>What stands behind the people of the story, for each place and hour that its scenes name.</summary>
sealed class StoryPictures : IRecipe
{
    /// <summary>Where the episodes of the main story play, from the opening to what comes after the last one.</summary>
    static readonly (string Place, string Hour)[] episodes =
    [
        ("客席", "night"),
        ("駅前", "evening"),
        ("夜の町", "night"),
        ("森", "day"),
        ("橋", "day"),
        ("ラジオ局", "day"),
        ("ホーム", "night"),
        ("石の台", "morning"),
        ("郵便局", "evening"),
        ("遠い駅", "morning"),
        ("空をふさぐ箱", "night"),
        ("ステージ", "evening"),
        ("空の下", "night"),
        // the small stories
        ("駅前", "morning"),
        ("町かど", "day"),
        ("楽屋口", "evening"),
        ("町かど", "night"),
        ("戸口", "evening"),
        ("町かど", "evening"),
        ("町かど", "night"),
        ("川べり", "evening"),
        ("駅前", "day"),
        ("駅前", "night"),
        ("町かど", "evening"),
    ];

    /// <summary>Where performers are met who have more pages in the album than stories.</summary>
    static readonly (string Place, string Hour)[] meetings =
    [
        ("駅前", "day"),
        ("川べり", "evening"),
        ("町かど", "night"),
        ("楽屋口", "evening"),
        ("森", "day"),
        ("ホーム", "night"),
    ];

    static readonly (string Name, string Place, string Hour)[] ofQuests =
    [
        // riddles, by their quests
        ("QuestHint/35", "楽屋口", "morning"),
        ("QuestHint/36", "駅前", "evening"),
        // those who remember a rainy day
        ("Witness/44_1", "雨の楽屋口", "evening"),
        ("Witness/44_2", "ひとりの客", "night"),
        ("Witness/44_3", "赤いかさ", "evening"),
    ];

    /// <summary>Whether a quest has this picture: `QuestHint/35`, `Witness/44_1`. The game can't go on with one that is missing.</summary>
    public static bool HasOfQuest(string name) => Array.Exists(ofQuests, one => one.Name == name);

    /// <summary>The picture of who waits where in a part of the story, for the way out at home.</summary>
    public static string MeetingOf(StoryPart part) => $"Textures/Home/Meeting{part.Episode.MainEpisodeId:D2}";

    public IEnumerable<ContentFile> Files(ContentFolder content)
    {
        var places = StoryPlaces.All().ToDictionary(picture => picture.Path, picture => picture.Draw);
        return
        [
            .. places.Select(place => Draw(place.Key, place.Value)),
            .. episodes.Select(
                (episode, i) =>
                    Wide($"Textures/Mission/Episode/Thumbnail.bundle/Story_thum{i + 1:D2}", episode.Place, episode.Hour)
            ),
            .. content.Tables.Story.Select(part =>
                ContentFile.Made(
                    $"{MeetingOf(part)}.png",
                    typeof(StoryPlaces),
                    () =>
                    {
                        var (place, hour) = episodes[part.Episode.EpisodeNum - 1];
                        return Playbill.Meeting(place, hour, part.Waiting);
                    },
                    second: typeof(Solid),
                    data: $"{part.Waiting}"
                )
            ),
            .. content.Tables.Performers.SelectMany(performer => Album(content, performer)),
            .. ofQuests.Select(one => Wide($"Textures/Map/Quest/{one.Name}", one.Place, one.Hour)),
            // the book, and the one that isn't written yet
            Wide("Textures/Mission/Episode/Icon.bundle/0", "駅前", "evening"),
            Wide("Textures/Mission/Episode/Icon.bundle/1", "駅前", "morning"),
        ];

        ContentFile Wide(string path, string place, string hour) =>
            Draw(path, () => Photo.Wide(places[StoryPlaces.Find(place, hour)!]()));
    }

    /// <summary>The pictures of a performer's small stories, which take turns, and the colour on which they lie.</summary>
    static IEnumerable<ContentFile> Album(ContentFolder content, Pelloma performer)
    {
        var id = performer.PellomaId;
        var own = content.Tables.TalesOf(id).Where(tale => tale <= episodes.Length).Select(tale => episodes[tale - 1]);
        return own.Concat(meetings)
            .Take(meetings.Length)
            .Select(
                (scene, i) =>
                    ContentFile.Made(
                        $"Textures/Mission/Episode/Thumbnail/Sub/{id}.bundle/EventAlbum_Thumb_KARI_Chara{id:D2}_{i + 1:D2}.png",
                        typeof(StoryPlaces),
                        () => Playbill.Meeting(scene.Place, scene.Hour, id),
                        second: typeof(Solid),
                        data: $"{scene.Place} {scene.Hour} {id}"
                    )
            )
            .Append(Frame(performer));
    }

    static ContentFile Frame(Pelloma performer)
    {
        var drawing =
            $"""<svg xmlns="http://www.w3.org/2000/svg" width="8" height="8"><rect width="8" height="8" fill="#{performer.BgThemeColor}"/></svg>""";
        return ContentFile.Text($"Textures/Mission/Episode/Frame/List.bundle/{performer.PellomaId}.svg", drawing);
    }

    static ContentFile Draw(string path, Func<byte[]> draw) =>
        ContentFile.Made($"{path}.jpg", typeof(StoryPlaces), draw, second: typeof(Solid));
}
