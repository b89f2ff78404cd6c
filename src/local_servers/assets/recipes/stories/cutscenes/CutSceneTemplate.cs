using System.Globalization;
using System.Text;

namespace LocalServers.Assets.Recipes.Stories.CutScenes;

/// <summary>The scene of a cut-scene: who plays and what else moves in it, the camera, and the words below. The place around them is a scene of its own.</summary>
static class CutSceneTemplate
{
    public const string Top = "Map/Enemy/Kinds/001";
    const string Bouquet = "Live/Track/Objects/3000001";

    /// <summary>The name by which the sequence finds somebody.</summary>
    public static string NameOf(StoryPerson who) => $"{who.Code}_{who.PellomaId}";

    public static string Write(CutScene scene, Func<StoryPerson, Vector3> placeOf)
    {
        var text = new StringBuilder("<Scene>\n  <Director object=\"Director\"/>\n");
        foreach (var who in scene.People)
            text.Append(
                who.IsPerformer
                    ? $"""
                      <SequenceActor object="{who.Code}" with="BindingHolder SequenceLipSyncController" m_pellomaId="{who.PellomaId}" m_lipSyncController="#{who.Code}" LocalPosition="{Place(
                        placeOf(who)
                    )}"/>

                    """
                    : $"""
                      <SequenceActor object="{who.Code}" with="BindingHolder" m_isUserCharacter="true" LocalPosition="{Place(
                        placeOf(who)
                    )}"/>

                    """
            );
        text.Append(
            $"""
              <BindingHolder object="Set" with="Animator" layer="Sequence" Animator.AnimatesUnseen="true">
                <Camera object="Camera" Layers="536870912" Depth="60" Clears="Sky" FieldOfView="{CutSceneCamera.FieldOfView}" Near="0.2" Far="90"/>
                <Canvas object="Words" layer="Sequence" Camera="#Camera" Distance="0.5">
                  <Image object="Light" Color="Clear"/>
            <Image object="Paper" at="32 986 686 206" hold="bottom" Sprite="Pieces/card" Color="Glass" active="false"/>
                  <Text object="Name" at="64 1004 622 40" hold="bottom" style="Small" Size="26" Color="Sun" Align="Middle"/>
                  <Text object="Text" at="56 1048 638 130" hold="bottom" style="Talk" Size="34" Weight="700" Color="White" Align="Middle" AlignVertical="Middle" LineSpacing="1.3"/>
                  <Text object="Told" at="56 1000 638 178" hold="bottom" style="Talk" Size="34" Weight="700" Color="White" Align="Middle" AlignVertical="Middle" LineSpacing="1.3"/>
                </Canvas>

            """
        );
        text.Append("    <TownLights object=\"Lights\"/>\n");
        text.Append(
            $"    <Transform object=\"Top\"><Copy of=\"{Top}\" object=\"Model\" with=\"Animator\"/></Transform>\n"
        );
        text.Append(
            $"    <Transform object=\"Bouquet\"><Copy of=\"{Bouquet}\" LocalPosition=\"0 -0.22 0\" LocalScale=\"0.42 0.42 0.42\" layer=\"Sequence\"/></Transform>\n"
        );
        foreach (var enemy in scene.Enemies)
            text.Append(
                $"    <Transform object=\"{enemy.Object}\"><Copy of=\"{enemy.Model}\" object=\"Model\" with=\"Animator\"/></Transform>\n"
            );
        for (var i = 0; i < CutSceneThings.PetalCount; i++)
            text.Append($"    <Copy of=\"Sequence/Things/Petal\" object=\"Petal{i}\"/>\n");
        return text.Append("  </BindingHolder>\n</Scene>\n").ToString();
    }

    static string Place(Vector3 place) =>
        string.Create(CultureInfo.InvariantCulture, $"{place.X:0.##} {place.Y:0.##} {place.Z:0.##}");
}
