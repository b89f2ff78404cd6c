using System.Numerics;

namespace Engine;

/// <summary>Anything drawn in a box. Components that implement `IVertexEffect` beside it may rewrite its vertices.</summary>
public abstract class Graphic : Component, IBoxWatcher
{
    Material? ownMaterial;
    Color tint = Color.White;

    public Canvas? Canvas => Object.GetInParents<Canvas>(inactiveToo: true);

    /// <summary>The graphic's own colour. A control's state tints it besides, when it is drawn.</summary>
    public Color Color
    {
        get;
        set => ChangeLooks(ref field, value);
    } = Color.White;
    public Material? Material
    {
        get => ownMaterial ?? field;
        set
        {
            field = value;
            ownMaterial = null;
            Sheet?.AskForBatches();
        }
    }

    /// <summary>A copy for this graphic alone, made on first use. Its values can change without `Redraw`.</summary>
    public Material OwnMaterial
    {
        get
        {
            if (ownMaterial is null)
            {
                ownMaterial = new Material(Material ?? CanvasMaterials.For(FindTexture(), masked: false));
                Sheet?.AskForBatches();
            }
            return ownMaterial;
        }
    }

    /// <summary>Off unless set, so that decoration lets swipes through; a control's `Target` always does, transparent or not.</summary>
    public bool TakesPointers { get; set; }

    /// <summary>What it would like to measure; layouts ask. For text: the width on unbroken lines, the height at its present width; for all others their present size.</summary>
    public virtual Vector2 PreferredSize => Box.Size;

    /// <summary>Its first piece is what `Build` makes.</summary>
    internal List<Piece> Pieces { get; } = [];
    internal Sheet? Sheet { get; set; }

    /// <summary>The round in which the sheet last found it.</summary>
    [field: NonSerialized]
    internal int OrderRound { get; set; }
    internal Surroundings Around { get; set; }

    /// <summary>How many controls have it as their target.</summary>
    [field: NonSerialized]
    internal int Controls { get; set; }
    internal bool FeelsPointers => TakesPointers || Controls > 0;

    /// <summary>Takes the place of its own colour, while a control is disabled.</summary>
    internal Color? Ink
    {
        get;
        set => ChangeLooks(ref field, value);
    }

    /// <summary>The colour that it is drawn in.</summary>
    internal Color ShownColor => Ink is { } ink ? ink.WithAlpha(ink.A * Color.A) : Color;

    [field: NonSerialized]
    internal bool IsBuilt { get; private set; }

    [field: NonSerialized]
    internal bool IsQueued { get; set; }

    /// <summary>Set by the control whose target it is.</summary>
    internal Color Tint
    {
        get => tint;
        set
        {
            if (tint == value)
                return;
            tint = value;
            Sheet?.Add(this);
        }
    }

    /// <summary>Units of the canvas are drawn in this many pixels.</summary>
    internal float PixelsPerUnit => Sheet?.PixelsPerUnit ?? 1;

    internal virtual float PreferredHeight(float width) => PreferredSize.Y;

    /// <summary>Builds its vertices again before the next drawing.</summary>
    public void Redraw()
    {
        IsBuilt = false;
        Sheet?.Add(this);
    }

    /// <summary>Sets the field of a property that can be seen.</summary>
    private protected void ChangeLooks<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Redraw();
    }

    protected virtual void Build(VertexList into) { }

    /// <summary>What the first piece is drawn with; null draws plain colours.</summary>
    private protected virtual Texture? FindTexture() => null;

    /// <summary>Called after the vertex effects, to add pieces that they mustn't change.</summary>
    private protected virtual void Finish() { }

    /// <summary>True when it has other pieces than before, or another texture.</summary>
    [field: NonSerialized]
    internal bool HasNewPieces { get; private set; }

    internal void BuildPieces()
    {
        IsBuilt = true;
        var pieces = Pieces.Count;
        if (pieces == 0)
            Pieces.Add(new Piece(this));
        var first = Pieces[0];
        var texture = first.Texture;
        first.Vertices.Cut();
        Build(first.Vertices);
        first.Texture = FindTexture();
        foreach (var component in Object.Components)
            if (component is IVertexEffect effect && component.IsRunning)
                effect.Rewrite(first.Vertices);
        Finish();
        HasNewPieces = pieces != Pieces.Count || texture != first.Texture;
    }

    /// <summary>Leads from its own units to those of the sheet.</summary>
    internal virtual Matrix4x4 PlaceOn(Sheet sheet, in Matrix4x4 place) => place;

    void IBoxWatcher.BoxMoved(bool resized)
    {
        if (resized)
            Redraw();
        else
            Sheet?.Add(this);
    }

    internal override void WakeUp()
    {
        if (Transform is not Box box)
            return;
        box.Graphic ??= this;
        box.Watch(this);
        Sheet.OrderChanged(Object);
    }

    internal override void FallAsleep()
    {
        if (Transform is not Box box)
            return;
        if (box.Graphic == this)
            box.Graphic = null;
        box.Unwatch(this);
        Sheet?.AskForOrder();
    }
}
