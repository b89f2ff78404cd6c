/*
 * Writes the files of the enemy recipe into a temporary folder, opens a bare engine on it and
 * plays the death of each kind of enemy. The sizes of three joints, read at fixed frames, show
 * whether word, body and gift come and go in the right order.
 */
using LocalServers;
using LocalServers.Assets;
using LocalServers.Assets.Recipes;
using Tests.Engine;

namespace Tests.Content;

/// <summary>The enemies that the recipe puts together, as the game loads them.</summary>
[Collection("engine")]
public sealed class EnemyTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("enemies").FullName;
    readonly ContentFolder content = new(ServerSettings.FindContent());

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void A_freed_enemy_of_each_kind_says_its_word_and_leaves_its_gift()
    {
        // The recipe's files don't include the shader MatCap, so it is added from the built-in
        // content. Everything is written before the engine opens the folder.
        foreach (
            var file in content
                .Files([new EnemyRecipe()])
                .Where(file => file.Path.StartsWith("Map/Enemy/"))
                .Append(content.BuiltIn("Shaders/MatCap.glsl", "Shaders/MatCap.glsl")!)
        )
        {
            var path = Path.Combine(folder, file.Path);
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllBytes(path, file.Read());
        }
        using var stage = new BareEngine(folder);
        foreach (var kind in content.Tables.EnemyKinds)
        {
            // Enemies are filed under their gifts, and the first gift of a kind stands for the
            // kind here.
            var enemy = BuiltIn.Load<SceneObject>($"Map/Enemy/{kind.Gifts[0]}/Enemy")!.Copy();
            var animator = enemy.Get<Animator>()!;
            animator.AnimatesUnseen = true;
            stage.Step();
            // The order is word, body, gift. The word is out after 75 frames while the body still
            // stands; after 155 both are gone and the gift has doubled.
            Assert.Equal((0, 1, 1), Sizes());
            animator.SetTrigger("Death");
            stage.Step(frames: 75);
            Assert.Equal((1, 1, 1), Sizes());
            stage.Step(frames: 80);
            Assert.Equal((0, 0, 2), Sizes());

            (int, int, int) Sizes() => (Size("Word"), Size("BodyLocator/Base"), Size("Gift"));
            // Rounding lets a joint that is still moving slightly, at 0.97 for instance, count as
            // 1.
            int Size(string joint) => (int)MathF.Round(enemy.Find($"Scaler/{joint}")!.Transform.LocalScale.Y);
        }
    }
}
