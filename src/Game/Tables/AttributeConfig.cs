namespace WindingKeep.Tables;

/// <summary>How attributes are shown to players.</summary>
public class AttributeConfig
{
    public List<AttributeInfo> attributeInfos = [];
    public List<AttributeStringValue> attributeStringValues = [];

    public AttributeInfo? Find(AttributeType type) => attributeInfos.Find(info => info.attributeType == type);
}

public class AttributeInfo
{
    public bool isShow;
    public bool ShowInCollection;
    public AttributeType attributeType;
    public string attributeName = "";
    public string attributeIcon = "";
    public string attributeFormatString = "{0}";
    public string attributeMasteryDes = "";
}

/// <summary>A text that is shown instead of a value, for attributes whose first value is negative. That value is the id of the text.</summary>
public class AttributeStringValue
{
    public int id;
    public string value = "";
}
