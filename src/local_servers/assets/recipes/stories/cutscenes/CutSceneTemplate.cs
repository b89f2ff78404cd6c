/*
 * Builds the markup of a cut-scene's stage as one string: camera, boxes for the words, town
 * lights, then people and the objects of the figures. Write puts the caller's director markup
 * first and appends the rest in order, taking object names from NameOf's siblings PlaceOf and
 * HeldBy. SetMotion addresses its moves by PlaceOf, by the figures' object names and by fixed
 * paths such as Words/Light, so a name changed here has to change there too.
 */
using System.Text;

namespace LocalServers.Assets.Recipes.Stories.CutScenes;

/// <summary>The scene of a cut-scene: who plays and what else moves in it, the camera, and the words below. The place around them is a scene of its own.</summary>
static class CutSceneTemplate
{
    /// <summary>The name by which the sequence finds somebody.</summary>
    public static string NameOf(StoryPerson who) => $"{who.Code}_{who.PellomaId}";

    /// <summary>What moves somebody about.</summary>
    public static string PlaceOf(StoryPerson who) => $"Place{who.Code}";

    public static string HeldBy(StoryPerson who, string thing) => $"Holds{StoryThings.NameOf(who, thing)}";

    /// <summary>
    /// `director` goes in as it is, without escaping, so it has to be markup that may stand inside
    /// a Scene.
    /// </summary>
    public static string Write(CutScene scene, string director)
    {
        var text = new StringBuilder($"<Scene>\n  {director}\n");
        // The closing quotes set how much indentation is cut from each line, so no line may stand
        // further left than they do. The blank line before them gives the last tag its line break.
        text.Append(
            $"""
              <BindingHolder object="Set" with="Animator" layer="Sequence" Animator.AnimatesUnseen="true">
                <Camera object="Camera" Layers="536870912" Depth="60" Clears="Sky" FieldOfView="{CutSceneCamera.FieldOfView}" Near="0.2" Far="90" HasOneSun="true"/>
                <Canvas object="Words" layer="Sequence" Camera="#Camera" Distance="0.5">
                  <Image object="Light" Color="Clear"/>
            <Image object="Paper" at="32 986 686 206" hold="bottom" Sprite="Pieces/card" Color="Glass" active="false"/>
                  <Text object="Name" at="64 1004 622 40" hold="bottom" style="Small" Size="26" Color="Sun" Align="Middle"/>
                  <Text object="Text" at="56 1048 638 130" hold="bottom" style="Talk" Size="34" Weight="700" Color="White" Align="Middle" AlignVertical="Middle" LineSpacing="1.3"/>
                  <Text object="Large" at="56 1048 638 130" hold="bottom" style="Talk" FitsSize="true" SmallestSize="40" LargestSize="60" Weight="800" Color="White" Align="Middle" AlignVertical="Middle"/>
                  <Text object="Told" at="56 1000 638 178" hold="bottom" style="Talk" Size="34" Weight="700" Color="White" Align="Middle" AlignVertical="Middle" LineSpacing="1.3"/>
                </Canvas>

            """
        );
        text.Append("    <TownLights object=\"Lights\"/>\n");
        foreach (var who in scene.People)
        {
            var kind = who.IsPerformer
                ? $"with=\"BindingHolder SequenceLipSyncController\" m_pellomaId=\"{who.PellomaId}\" m_lipSyncController=\"#{who.Code}\""
                : "with=\"BindingHolder\" m_isUserCharacter=\"true\"";
            // SetMotion moves the outer Transform, so whatever moves the actor itself works within
            // that place.
            text.Append($"    <Transform object=\"{PlaceOf(who)}\"><SequenceActor object=\"{who.Code}\" {kind}>\n");
            foreach (var thing in scene.HeldBy(who))
                text.Append(
                    $"      <Copy of=\"{StoryThings.PathOf(who, thing)}\" object=\"{HeldBy(who, thing)}\" active=\"false\"/>\n"
                );
            text.Append("    </SequenceActor></Transform>\n");
        }
        // The named Transform takes the motion and the model sits inside it, which leaves an
        // Animator on the model free to play.
        foreach (var figure in scene.Figures)
        foreach (var name in figure.Objects)
            text.Append(
                $"    <Transform object=\"{name}\"><Copy of=\"{figure.Model.Path}\" object=\"Model\"{(figure.Model.IsAlive ? " with=\"Animator\"" : "")}/></Transform>\n"
            );
        return text.Append("  </BindingHolder>\n</Scene>\n").ToString();
    }
}
