namespace Honeymoor.Engine.Ui.Lists;

/// <summary>The behaviour of one cell of a list. The same cell shows other rows as the list moves on.</summary>
public class ListCell : Component
{
    /// <summary>The row it shows; -1 while it waits for its next use.</summary>
    public int Index { get; internal set; } = -1;

    public Control Control => (Control)Object;

    internal CellTemplate? Template { get; set; }

    /// <summary>The data behind the row changed: shows it anew.</summary>
    public virtual void Refresh() { }
}

/// <summary>Builds cells of one kind: a control that carries a <see cref="ListCell"/>. Cells of the same template are used again.</summary>
public sealed class CellTemplate(Func<Control> build)
{
    internal ListCell Build()
    {
        var control = build();
        var cell = control.GetComponent<ListCell>() ?? control.AddComponent<ListCell>();
        cell.Template = this;
        return cell;
    }
}
