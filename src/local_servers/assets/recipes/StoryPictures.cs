using Figures;
using Pictures;

namespace LocalServers.Assets.Recipes;

/// What stands behind the people of the story, for each place and hour that its scenes name.
sealed class StoryPictures : IRecipe
{
    public IEnumerable<ContentFile> Files(ContentFolder content) =>
        StoryPlaces
            .All()
            .Select(picture =>
                ContentFile.Made($"{picture.Path}.jpg", typeof(StoryPlaces), picture.Draw, second: typeof(Solid))
            );
}
